namespace Skirmish.Engine.Input;

/// <summary>
/// One touch or left mouse button press, from press to release. Positions are pixels from the window's top left corner, y down.
/// </summary>
public sealed class Finger(int id, Vector2 start)
{
    /// <summary>0 is the first finger or the mouse.</summary>
    public int Id { get; } = id;

    public Vector2 Start { get; } = start;
    public Vector2 Position { get; internal set; } = start;

    /// <summary>The position before the last move.</summary>
    public Vector2 Before { get; internal set; } = start;

    /// <summary>The press hit a control or was blocked by the gate, so the world must ignore it.</summary>
    public bool IsOverInterface { get; internal set; }

    /// <summary>The finger left the tap radius, so the gesture is a drag.</summary>
    public bool HasMoved { get; internal set; }

    /// <summary>Ended by focus loss, Escape or the right button: the release must not trigger an action.</summary>
    public bool IsCancelled { get; internal set; }

    /// <summary>Pressed through a hole in the <see cref="PointerGate"/>, so it can neither drag nor pinch.</summary>
    internal bool IsClickOnly { get; set; }

    /// <summary>The object under the press. Cleared once the drag target has been chosen.</summary>
    internal SceneObject? Hit { get; set; }

    internal SceneObject? PressedOn { get; set; }
    internal SceneObject? ClickedOn { get; set; }
    internal SceneObject? DraggedOn { get; set; }
}
