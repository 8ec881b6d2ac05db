using Material.Icons;
using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// A shape of one colour: white, until an image tints it.
public sealed record Icon : Sprite
{
    private const float Units = 24;
    private const int SizeStep = 16;

    // All icons of a name share one shape and its pictures.
    private static readonly HostLocal<Dictionary<string, Shape>> known = new(() => []);

    private readonly Shape shape;

    /// One of the set of Material icons, by its name.
    public Icon(string name) : this(name, null)
    {
    }

    /// From SVG path data on a square of 24 units.
    public Icon(string name, string? path) : base(name)
    {
        if (!known.Value.TryGetValue(name, out shape!)) known.Value[name] = shape = new Shape(Parse(name, path ?? PathOf(name)));
        Size = new Vector2(Units);
    }

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint)
    {
        // A graphics card is slow with shapes and quick with pictures.
        var mask = canvas.Context == null ? null : shape.Mask(canvas.PixelsPerUnit * area.Width);
        var paint = Brush.Shared.Fill(tint.Of(Color.White));
        if (mask != null) canvas.DrawImage(mask, area, new SKSamplingOptions(SKFilterMode.Linear), paint);
        else
        {
            canvas.Save();
            canvas.Translate(area.Left, area.Top);
            canvas.Scale(area.Width / Units, area.Height / Units);
            canvas.DrawPath(shape.Path, paint);
            canvas.Restore();
        }
    }

    private static string PathOf(string name) =>
        Enum.TryParse<MaterialIconKind>(name, out var kind)
            ? MaterialIconDataProvider.GetData(kind)
            : throw new AssetException($"There is no icon \"{name}\".");

    private static SKPath Parse(string name, string path) =>
        SKPath.ParseSvgPathData(path) ?? throw new FormatException($"The path of icon \"{name}\" cannot be read.");

    private sealed record Shape(SKPath Path)
    {
        private readonly Dictionary<int, SKImage> masks = [];

        /// Drawn at least that large, in steps, so that one that grows or sinks does not need a new picture each frame.
        public SKImage Mask(float pixels)
        {
            var size = Math.Clamp((int)MathF.Ceiling(pixels / SizeStep), 1, 64) * SizeStep;
            if (!masks.TryGetValue(size, out var mask)) masks[size] = mask = Draw(size);
            return mask;
        }

        private SKImage Draw(int size)
        {
            using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Alpha8));
            surface.Canvas.Scale(size / Units);
            surface.Canvas.DrawPath(Path, Brush.Shared.Fill(Color.White));
            return surface.Snapshot();
        }
    }
}
