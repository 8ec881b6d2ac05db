using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// <summary>Collects regions of one image and draws them with a single draw call.</summary>
internal sealed class SpriteBatch
{
    private readonly List<(SKRect Source, SKRotationScaleMatrix Transform, SKColor Color)> sprites = [];
    private readonly SKPaint paint = new();

    // Skia draws whole arrays, so there is one set of them for each power of two.
    private readonly Buffers?[] buffersBySize = new Buffers?[32];

    public int Count => sprites.Count;

    /// <summary>The transform maps the region, with its top left corner as origin, to window pixels.</summary>
    public void Add(SKRect source, SKRotationScaleMatrix transform, SKColor color) => sprites.Add((source, transform, color));

    public void Truncate(int count) => sprites.RemoveRange(count, sprites.Count - count);

    /// <summary>Draws the sprites in the order of adding and empties the batch.</summary>
    public void Flush(SKCanvas canvas, SKImage image, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        if (Count == 0) return;
        var capacity = BitOperations.RoundUpToPowerOf2((uint)Count);
        var (sources, transforms, colors) = buffersBySize[BitOperations.Log2(capacity)] ??=
            new Buffers(new SKRect[capacity], new SKRotationScaleMatrix[capacity], new SKColor[capacity]);
        for (var i = 0; i < Count; i++) (sources[i], transforms[i], colors[i]) = sprites[i];
        // A zero scale hides the unused entries.
        transforms.AsSpan(Count).Clear();
        sprites.Clear();

        paint.BlendMode = blend;
        canvas.ResetMatrix();
        canvas.DrawAtlas(
            image, sources, transforms, colors, SKBlendMode.Modulate, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    private sealed record Buffers(SKRect[] Sources, SKRotationScaleMatrix[] Transforms, SKColor[] Colors);
}
