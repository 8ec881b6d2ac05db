namespace Skirmish.Engine.Canvas;

/// Something with a rectangle on a canvas. Written in a template, it brings an object of its own.
public class Control : Component
{
    public new RectTransform Transform => Object.Transform as RectTransform
        ?? throw new InvalidOperationException($"{Object.Path} has no rectangle for its {GetType().Name}.");

    public Vector2 Size => Transform.Size;

    /// Whether fingers stop at its rectangle, and do not reach what lies below.
    public bool ReceivesPointer { get; set; }

    protected internal override bool BringsObject => true;

    protected override Transform MakeTransform() => new RectTransform();
}
