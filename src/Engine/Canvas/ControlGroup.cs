namespace Skirmish.Engine.Canvas;

/// Fades, locks or lifts out of reach an object with all parts at once.
public sealed class ControlGroup : Component
{
    /// From 0, not drawn at all, to 1.
    public float Alpha { get; set; } = 1;

    /// Whether buttons and fields in it work.
    public bool IsInteractable { get; set; } = true;

    /// Whether fingers find anything in it; if not, they reach what lies below.
    public bool ReceivesPointer { get; set; } = true;
}
