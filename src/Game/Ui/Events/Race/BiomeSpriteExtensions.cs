namespace Skirmish.Ui.Events.Race;

/// <summary>Reads the colours with which the race screens continue a biome picture to the edges of the window.</summary>
internal static class BiomeSpriteExtensions
{
    public static Color GetTopColor(this Sprite sprite) => ReadMiddleColumn(sprite, row: 0);

    public static Color GetBottomColor(this Sprite sprite) => ReadMiddleColumn(sprite, row: ^1);

    private static Color ReadMiddleColumn(Sprite sprite, Index row)
    {
        using var pixels = (sprite as Picture)?.Image.PeekPixels();
        if (pixels == null) return Color.Black;
        var pixel = pixels.GetPixelColor(pixels.Width / 2, row.GetOffset(pixels.Height));
        return new Color(pixel.Red / 255f, pixel.Green / 255f, pixel.Blue / 255f);
    }
}
