namespace Skirmish.Engine.Input;

/// <summary>
/// One touch or left mouse button press, from press to release. Positions are pixels from the window's top left corner, y down.
/// </summary>
public sealed class Finger(int id, Vector2 start)
{
    /// <summary>0 is the first finger or the mouse.</summary>
    public int Id { get; } = id;

    public Vector2 StartPosition { get; } = start;
    public Vector2 Position { get; internal set; } = start;

    /// <summary>The position before the last move.</summary>
    public Vector2 PreviousPosition { get; internal set; } = start;

    /// <summary>The press hit a control, so the world must ignore it.</summary>
    public bool IsOverUi { get; internal set; }

    /// <summary>The finger left the tap radius, so the gesture is a drag.</summary>
    public bool IsDrag { get; internal set; }

    /// <summary>Ended by focus loss, Escape or the right button: the release must not trigger an action.</summary>
    public bool IsCancelled { get; internal set; }

    /// <summary>The object under the press. Cleared once the drag target has been chosen.</summary>
    internal SceneObject? HitObject { get; set; }

    internal SceneObject? PressTarget { get; set; }
    internal SceneObject? ClickTarget { get; set; }
    internal SceneObject? DragTarget { get; set; }
}
