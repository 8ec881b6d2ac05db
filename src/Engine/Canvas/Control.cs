namespace Skirmish.Engine.Canvas;

/// <summary>A UI component with a rectangle. In a template, each control gets its own scene object.</summary>
public class Control : Component
{
    public new RectTransform Transform => Object.Transform as RectTransform
        ?? throw new InvalidOperationException($"{Object.Path} has no RectTransform for its {GetType().Name}.");

    public Vector2 Size => Transform.Size;

    /// <summary>Whether hit tests find this control. If so, it blocks the controls behind it.</summary>
    public bool ReceivesPointer { get; set; }

    protected internal override bool HasOwnObject => true;

    protected override Transform CreateTransform() => new RectTransform();
}
