using System.Reactive.Disposables;
using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Input;

/// <summary>Blocks pointer input during tutorials and screen transitions. It does not affect the keyboard.</summary>
public sealed class PointerGate
{
    private readonly List<(int Layer, RectTransform? Hole)> blocks = [];

    /// <summary>
    /// Blocks the world and every canvas up to and including <paramref name="layer"/> until the result is disposed.
    /// Clicks pass through <paramref name="hole"/>; drags and the wheel do not. Input must pass every active block.
    /// </summary>
    public IDisposable Block(int layer, RectTransform? hole = null)
    {
        blocks.Add((layer, hole));
        return Disposable.Create(() => blocks.Remove((layer, hole)));
    }

    internal PointerAccess AccessAt(Vector2 pixels, int targetLayer)
    {
        var access = PointerAccess.Full;
        foreach (var (layer, hole) in blocks)
        {
            if (targetLayer > layer) continue;
            if (hole == null || !hole.Object.IsAlive() || !hole.ContainsScreenPoint(pixels)) return PointerAccess.Blocked;
            access = PointerAccess.ClickOnly;
        }
        return access;
    }
}

internal enum PointerAccess { Full, ClickOnly, Blocked }
