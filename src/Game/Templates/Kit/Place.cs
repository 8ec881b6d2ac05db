namespace Skirmish.Templates.Kit;

/// Where the middle of a control is, seen from an edge or a corner of what is around it, and how large the control is.
/// Without a size it has the usual one of its kind.
public readonly record struct Place(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Position, Vector2? Size = null)
{
    public bool IsAtWindow { get; private init; }

    public Place Sized(float width, float height) => this with { Size = new Vector2(width, height) };

    /// Moves out to the window's edge where that is wider than the page.
    public Place AtWindow() => this with { IsAtWindow = true };

    public void Give(RectTransform rect, float usualWidth, float usualHeight)
    {
        rect.AnchorMin = AnchorMin;
        rect.AnchorMax = AnchorMax;
        rect.ExtraSize = Size ?? new Vector2(usualWidth, usualHeight);
        rect.AnchoredPosition = Position;
        rect.FollowsWindow = IsAtWindow;
    }
}
