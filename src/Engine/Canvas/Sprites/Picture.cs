using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>A bitmap sprite. With a center rectangle it is drawn nine-sliced.</summary>
public sealed record Picture : Sprite
{
    private static readonly SKSamplingOptions mipmapped = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly SKRectI? center;

    public Picture(string name, SKImage image, SKRectI? center = null) : base(name)
    {
        Image = image;
        this.center = center;
        if (center == null) Size = new Vector2(image.Width, image.Height);
    }

    /// <summary>Decodes a PNG, JPEG or WebP file.</summary>
    public Picture(string name, byte[] file)
        : this(name, SKImage.FromEncodedData(file) ?? throw new FormatException($"Picture \"{name}\" cannot be read."))
    {
    }

    public SKImage Image { get; }

    /// <summary>The combined size of a nine-sliced picture's borders, or null if it is not sliced.</summary>
    public Vector2? BorderSize => center is { } slice ? new(Image.Width - slice.Width, Image.Height - slice.Height) : null;

    /// <summary>Rasterizes a drawing once; <paramref name="density"/> is in pixels per unit.</summary>
    public static Picture Rasterize(string name, float width, float height, float density, Action<SKCanvas> draw)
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
        var paint = PaintCache.Shared.Picture(tint, IsAdditive ? SKBlendMode.Plus : SKBlendMode.SrcOver);
        if (center is { } stretched) canvas.DrawImageNinePatch(Image, stretched, area, SKFilterMode.Linear, paint);
        else canvas.DrawImage(Image, area, mipmapped, paint);
    }
}
