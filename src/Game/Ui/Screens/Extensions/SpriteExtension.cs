using SkiaSharp;

namespace Skirmish.Ui.Screens.Extensions;

public static class SpriteExtension
{
    /// <summary>The colour in the middle of a picture's bottom row; transparent for a sprite that has no pixels.</summary>
    public static Color GetBottomColor(this Sprite sprite) => ReadMiddleColumn(sprite, row: ^1);

    public static Color GetTopColor(this Sprite sprite) => ReadMiddleColumn(sprite, row: 0);

    private static Color ReadMiddleColumn(Sprite sprite, Index row)
    {
        if (sprite is not Picture { Image: var image }) return Color.Clear;
        using var pixel = new SKBitmap(1, 1);
        if (!image.ReadPixels(pixel.Info, pixel.GetPixels(), pixel.RowBytes, image.Width / 2, row.GetOffset(image.Height)))
            return Color.Clear;
        SKColorF color = pixel.GetPixel(0, 0);
        return new Color(color.Red, color.Green, color.Blue, color.Alpha);
    }
}
