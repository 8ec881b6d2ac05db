namespace Skirmish.Engine.Canvas;

/// <summary>A UI component with a rectangle. In a template, each control gets its own scene object.</summary>
public class Control : Component
{
    private const float MinVisibleAlpha = 0.05f;

    public new RectTransform Transform => Object.Transform as RectTransform
        ?? throw new InvalidOperationException($"{Object.Path} has no RectTransform for its {GetType().Name}.");

    public Vector2 Size => Transform.Size;

    /// <summary>Whether hit tests find this control. If so, it blocks the controls behind it.</summary>
    public bool ReceivesPointer { get; set; }

    /// <summary>Whether a pointer at the centre would hit this control or one of its children.</summary>
    public bool IsUncovered => Host.Current.Canvases.HitTestAt(Transform.ToScreen(Transform.Rect.Center)) is { } hit
        && (hit == Object || hit.IsDescendantOf(Object));

    /// <summary>Whether a <see cref="ControlGroup"/> makes the control invisible.</summary>
    public bool IsFadedOut
    {
        get
        {
            for (var ancestor = Object; ancestor != null; ancestor = ancestor.Parent)
                if (TreePainter.AlphaOf(ancestor) < MinVisibleAlpha) return true;
            return false;
        }
    }

    protected internal override bool HasOwnObject => true;

    /// <summary>Called for points inside the rectangle. False lets the pointer through to the controls behind.</summary>
    protected internal virtual bool IsHitAt(Vector2 pixels) => true;

    protected override Transform CreateTransform() => new RectTransform();
}
