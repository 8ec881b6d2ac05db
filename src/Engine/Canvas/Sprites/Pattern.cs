using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>Tiles a picture over the area, starting from the middle of its top edge.</summary>
public sealed record Pattern : Sprite
{
    private readonly SKShader shader;

    /// <summary>The width of one tile is in page units; its height follows from the picture's aspect ratio.</summary>
    public Pattern(Picture tile, float tileWidth) : base(tile.Name)
    {
        var scale = tileWidth / tile.Image.Width;
        shader = tile.Image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), SKMatrix.CreateScale(scale, scale));
    }

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint)
    {
        var paint = PaintCache.Shared.Picture(tint);
        paint.Shader = shader;
        canvas.Save();
        canvas.Translate(area.MidX, area.Top);
        canvas.DrawRect(-area.Width / 2, 0, area.Width, area.Height, paint);
        canvas.Restore();
        paint.Shader = null;
    }
}
