namespace Skirmish.Templates.Kit.Style;

/// <summary>Positions in page units, measured inwards from an edge or corner of the parent to the control's centre.</summary>
public static class Places
{
    public static Place Top(float y, float x = 0) => Anchor(0.5f, 1, x, -y);
    public static Place Bottom(float y, float x = 0) => Anchor(0.5f, 0, x, y);
    public static Place Left(float x, float y = 0) => Anchor(0, 0.5f, x, y);
    public static Place Right(float x, float y = 0) => Anchor(1, 0.5f, -x, y);
    public static Place Center(float x = 0, float y = 0) => Anchor(0.5f, 0.5f, x, y);

    public static Place TopLeft(float x, float y) => Anchor(0, 1, x, -y);
    public static Place TopRight(float x, float y) => Anchor(1, 1, -x, -y);
    public static Place BottomLeft(float x, float y) => Anchor(0, 0, x, y);
    public static Place BottomRight(float x, float y) => Anchor(1, 0, -x, y);

    /// <summary>On a wide page, the picture of a stage stands in the left half.</summary>
    public static Place LeftHalf(float y = 0, float x = 0) => Anchor(0.25f, 0.5f, x, y);

    /// <summary>On a wide page, the contents and buttons of a stage stand in the right half.</summary>
    public static Place RightHalf(float y = 0, float x = 0) => Anchor(0.75f, 0.5f, x - 30, y);

    /// <summary>A centred size, for controls that a row or column positions.</summary>
    public static Place Box(float width, float height) => Center().Sized(width, height);

    /// <summary>Fills the parent inside a margin. A negative margin extends beyond the parent.</summary>
    public static Place Stretch(float margin = 0) => Stretch(margin, margin, margin, margin);

    public static Place Stretch(float left, float top, float right, float bottom) => new(
        Vector2.Zero, Vector2.One, new Vector2(left - right, bottom - top) / 2, -new Vector2(left + right, top + bottom));

    /// <summary>A strip as wide as the window, starting <paramref name="y"/> below its top edge.</summary>
    public static Place AlongTop(float height, float y = 0) =>
        new Place(Vector2.UnitY, Vector2.One, new Vector2(0, -y - height / 2), new Vector2(24, height)).AtWindow();

    /// <summary>A strip as wide as the window, starting <paramref name="y"/> above its bottom edge.</summary>
    public static Place AlongBottom(float height, float y = 0) =>
        new Place(Vector2.Zero, Vector2.UnitX, new Vector2(0, y + height / 2), new Vector2(24, height)).AtWindow();

    /// <summary>A strip as high as the window, along its left edge.</summary>
    public static Place AlongLeft(float width) =>
        new Place(Vector2.Zero, Vector2.UnitY, new Vector2(width / 2, 0), new Vector2(width, 0)).AtWindow();

    /// <summary>An offset from a point given in fractions of the parent's size.</summary>
    internal static Place Anchor(float anchorX, float anchorY, float x = 0, float y = 0) =>
        new(new Vector2(anchorX, anchorY), new Vector2(anchorX, anchorY), new Vector2(x, y));

    /// <summary>As wide as the parent inside a margin, with its centre <paramref name="y"/> above the bottom edge.</summary>
    public static Place BottomStrip(float height, float y, float margin = 0) =>
        new(Vector2.Zero, Vector2.UnitX, new Vector2(0, y), new Vector2(-2 * margin, height));

    /// <summary>As wide as the parent inside a margin, with its centre <paramref name="y"/> below the top edge.</summary>
    public static Place TopStrip(float height, float y, float margin = 0) =>
        new(Vector2.UnitY, Vector2.One, new Vector2(0, -y), new Vector2(-2 * margin, height));

    /// <summary>An area whose edges are fractions of the parent's size.</summary>
    internal static Place Fraction(float left, float bottom, float right, float top) =>
        new(new Vector2(left, bottom), new Vector2(right, top), Vector2.Zero, Vector2.Zero);
}
