using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// One picture side by side until the area is full, the first at the middle of its upper edge.
public sealed record Pattern(Picture Tile, float TileWidth) : Sprite(Tile.Name)
{
    private readonly SKShader tiles = Tile.Image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat,
        new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), SKMatrix.CreateScale(TileWidth / Tile.Size.X, TileWidth / Tile.Size.X));

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint)
    {
        var paint = Brush.Shared.Picture(tint);
        paint.Shader = tiles;
        canvas.Translate(area.MidX, area.Top);
        canvas.DrawRect(-area.Width / 2, 0, area.Width, area.Height, paint);
        paint.Shader = null;
    }
}
