using System.Reactive.Disposables;
using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Input;

/// Stands before all controls and the world. Tutorials and changes of screens shut it; keys pass it by.
public sealed class PointerGate
{
    private readonly List<Bar> bars = [];

    public bool IsShut => bars.Count > 0;

    /// Holds back all fingers, or all outside a hole, until the result is disposed. What is shut several times opens
    /// when the last one lets go.
    public IDisposable Shut(RectTransform? hole = null)
    {
        var bar = new Bar(hole);
        bars.Add(bar);
        return Disposable.Create(() => bars.Remove(bar));
    }

    internal bool Lets(Vector2 pixels)
    {
        foreach (var bar in bars)
            if (bar.Hole == null || !bar.Hole.Object.IsAlive() || !bar.Hole.IsUnder(pixels)) return false;
        return true;
    }

    private sealed class Bar(RectTransform? hole)
    {
        public readonly RectTransform? Hole = hole;
    }
}
