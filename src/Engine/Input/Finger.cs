namespace Skirmish.Engine.Input;

/// A finger, or the mouse with its button held, from touching to letting go.
/// Positions are pixels from the window's top left corner, y down.
public sealed class Finger(int id, Vector2 start)
{
    /// 0 is the first finger, and the mouse.
    public int Id { get; } = id;

    public Vector2 Start { get; } = start;
    public Vector2 Position { get; internal set; } = start;

    /// Where it was before its last move.
    public Vector2 Before { get; internal set; } = start;

    /// It began on a control or was held back by the gate, so the world has no part in it.
    public bool IsOverInterface { get; internal set; }

    /// It went farther than a finger trembles, so it is a drag and no tap.
    public bool HasMoved { get; internal set; }

    /// <summary>Ended by focus loss, Escape or the right button: the release must not trigger an action.</summary>
    public bool IsCancelled { get; internal set; }

    /// <summary>Pressed through a hole in the <see cref="PointerGate"/>, so it can neither drag nor pinch.</summary>
    internal bool IsClickOnly { get; set; }

    /// What it touched first, until it began to drag or not.
    internal SceneObject? Hit { get; set; }

    internal SceneObject? PressedOn { get; set; }
    internal SceneObject? ClickedOn { get; set; }
    internal SceneObject? DraggedOn { get; set; }
}
