using Material.Icons;
using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>A white vector glyph, colored by its image's tint.</summary>
public sealed record Icon : Sprite
{
    private const float GridSize = 24;
    private const int SizeStep = 16;

    // Icons with the same name share one path and its rasterized masks.
    private static readonly HostLocal<Dictionary<string, Shape>> shapesByName = new(() => []);

    private readonly Shape shape;

    /// <summary>Looks up a Material icon by name. Logs an error and shows a question mark if the name is unknown.</summary>
    public Icon(string name) : this(name, null)
    {
    }

    /// <summary>Parses SVG path data on a 24 x 24 grid.</summary>
    public Icon(string name, string? path) : base(name)
    {
        if (!shapesByName.Value.TryGetValue(name, out shape!))
            shapesByName.Value[name] = shape = new Shape(Parse(name, path ?? PathOf(name)));
        Size = new Vector2(GridSize);
    }

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint)
    {
        // On the GPU, a cached mask is much faster than a path.
        var mask = canvas.Context == null ? null : shape.Mask(canvas.PixelsPerUnit * area.Width);
        var paint = PaintCache.Shared.Fill(tint.Apply(Color.White));
        if (mask != null) canvas.DrawImage(mask, area, new SKSamplingOptions(SKFilterMode.Linear), paint);
        else
        {
            canvas.Save();
            canvas.Translate(area.Left, area.Top);
            canvas.Scale(area.Width / GridSize, area.Height / GridSize);
            canvas.DrawPath(shape.Path, paint);
            canvas.Restore();
        }
    }

    private static string PathOf(string name)
    {
        if (!Enum.TryParse<MaterialIconKind>(name, out var kind))
        {
            Host.Current.Log.Error($"There is no icon \"{name}\".");
            kind = MaterialIconKind.Help;
        }
        return MaterialIconDataProvider.GetData(kind);
    }

    private static SKPath Parse(string name, string path) =>
        SKPath.ParseSvgPathData(path) ?? throw new FormatException($"The path of icon \"{name}\" cannot be read.");

    private sealed record Shape(SKPath Path)
    {
        private readonly Dictionary<int, SKImage> masks = [];

        /// <summary>The size is rounded up in steps, so that an animated icon does not need a new mask every frame.</summary>
        public SKImage Mask(float pixels)
        {
            var size = Math.Clamp((int)MathF.Ceiling(pixels / SizeStep), 1, 64) * SizeStep;
            if (!masks.TryGetValue(size, out var mask)) masks[size] = mask = Draw(size);
            return mask;
        }

        private SKImage Draw(int size)
        {
            using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Alpha8));
            surface.Canvas.Scale(size / GridSize);
            surface.Canvas.DrawPath(Path, PaintCache.Shared.Fill(Color.White));
            return surface.Snapshot();
        }
    }
}
