namespace Skirmish.Templates.Kit.Style;

/// <summary>Anchors, centre position and optional size of a control. Without a size the control keeps its own.</summary>
public readonly record struct Place(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Position, Vector2? Size = null)
{
    public bool IsAtWindow { get; private init; }

    public Place Sized(float width, float height) => this with { Size = new Vector2(width, height) };

    /// <summary>Anchors to the window's edges where the window is larger than the page.</summary>
    public Place AtWindow() => this with { IsAtWindow = true };

    public static Place Of(RectTransform rect) =>
        new(rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition, rect.SizeDelta) { IsAtWindow = rect.AnchorsToWindow };

    public void ApplyTo(RectTransform rect)
    {
        rect.AnchorMin = AnchorMin;
        rect.AnchorMax = AnchorMax;
        rect.SizeDelta = Size ?? rect.SizeDelta;
        rect.AnchoredPosition = Position;
        rect.AnchorsToWindow = IsAtWindow;
    }
}
