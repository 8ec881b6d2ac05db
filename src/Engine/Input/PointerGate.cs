using System.Reactive.Disposables;
using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Input;

/// Stands before all controls and the world. Tutorials and changes of screens shut it; keys pass it by.
public sealed class PointerGate
{
    /// What is let through, for each time that it was shut; nothing where it holds back all.
    private readonly List<RectTransform?> holes = [];

    /// Holds back all fingers, or all outside a hole, until the result is disposed. What is shut several times opens
    /// when the last one lets go.
    public IDisposable Shut(RectTransform? hole = null)
    {
        holes.Add(hole);
        return Disposable.Create(() => holes.Remove(hole));
    }

    internal bool Lets(Vector2 pixels)
    {
        foreach (var hole in holes)
            if (hole == null || !hole.Object.IsAlive() || !hole.IsUnder(pixels)) return false;
        return true;
    }
}
