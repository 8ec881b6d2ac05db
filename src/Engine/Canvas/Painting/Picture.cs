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

    /// <summary>The combined size of a nine-sliced picture's borders, or null if it is not sliced.</summary>
    public Vector2? BorderSize => middle is { } center ? new(Image.Width - center.Width, Image.Height - center.Height) : null;

    /// It brightens what lies below, and covers nothing.
    public bool IsLight { get; init; }

    /// Drawn once, with that many pixels to a unit.
    public static Picture Drawn(string name, float width, float height, float density, Action<SKCanvas> draw)
    {
        var size = new SKImageInfo((int)(width * density), (int)(height * density));
        using var surface = SKSurface.Create(size)
            ?? throw new ArgumentException($"Picture \"{name}\" cannot be {size.Width} x {size.Height} pixels.");
        surface.Canvas.Scale(density);
        draw(surface.Canvas);
        return new Picture(name, surface.Snapshot());
    }

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint)
    {
        var paint = Brush.Shared.Picture(tint, IsLight ? SKBlendMode.Plus : SKBlendMode.SrcOver);
        if (middle is { } stretched) canvas.DrawImageNinePatch(Image, stretched, area, SKFilterMode.Linear, paint);
        else canvas.DrawImage(Image, area, smooth, paint);
    }
}
