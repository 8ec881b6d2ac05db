namespace Skirmish.Templates.Kit;

/// Places by how far they lie inside an edge.
public static class Places
{
    public static Place Top(float y, float x = 0) => At(0.5f, 1, x, -y);
    public static Place Bottom(float y, float x = 0) => At(0.5f, 0, x, y);
    public static Place Left(float x, float y = 0) => At(0, 0.5f, x, y);
    public static Place Right(float x, float y = 0) => At(1, 0.5f, -x, y);
    public static Place Middle(float x = 0, float y = 0) => At(0.5f, 0.5f, x, y);

    public static Place TopLeft(float x, float y) => At(0, 1, x, -y);
    public static Place TopRight(float x, float y) => At(1, 1, -x, -y);
    public static Place BottomLeft(float x, float y) => At(0, 0, x, y);
    public static Place BottomRight(float x, float y) => At(1, 0, -x, y);

    /// All of it but for a margin; a negative one reaches beyond.
    public static Place Whole(float margin = 0) => Whole(margin, margin, margin, margin);

    public static Place Whole(float left, float top, float right, float bottom) => new(
        Vector2.Zero, Vector2.One, new Vector2(left - right, bottom - top) / 2, -new Vector2(left + right, top + bottom));

    /// Along the window's lower edge, and a little beyond it, so that only the upper edge is seen.
    public static Place AlongBottom(float height)
    {
        const float hidden = 60;
        return new Place(Vector2.Zero, new Vector2(1, 0), new Vector2(0, (height - hidden) / 2), new Vector2(12, height + hidden)).AtWindow();
    }

    /// Along the window's upper edge, from that far down.
    public static Place AlongTop(float height, float y = 0) =>
        new Place(new Vector2(0, 1), Vector2.One, new Vector2(0, -y - height / 2), new Vector2(24, height)).AtWindow();

    private static Place At(float partX, float partY, float x, float y) =>
        new(new Vector2(partX, partY), new Vector2(partX, partY), new Vector2(x, y));
}
