using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// A sprite made of pixels. One with borders keeps its corners when it is stretched.
public sealed record Picture : Sprite
{
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly SKRectI? middle;

    public Picture(string name, SKImage image, SKRectI? middle = null) : base(name)
    {
        Image = image;
        this.middle = middle;
        if (middle == null) Size = new Vector2(image.Width, image.Height);
    }

    /// From the bytes of a PNG, JPEG or WebP file.
    public Picture(string name, byte[] file)
        : this(name, SKImage.FromEncodedData(file) ?? throw new FormatException($"Picture \"{name}\" cannot be read."))
    {
    }

    public SKImage Image { get; }

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint)
    {
        var paint = Brush.Shared.Picture(tint);
        if (middle is { } stretched) canvas.DrawImageNinePatch(Image, stretched, area, SKFilterMode.Linear, paint);
        else canvas.DrawImage(Image, area, smooth, paint);
    }
}
