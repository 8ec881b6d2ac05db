using Material.Icons;
using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// A shape of one colour: white, until an image tints it.
public sealed record Icon : Sprite
{
    private readonly SKPath shape;

    /// One of the set of Material icons, by its name.
    public Icon(string name) : this(name, PathOf(name))
    {
    }

    /// From SVG path data on a square of 24 units.
    public Icon(string name, string path) : base(name)
    {
        shape = SKPath.ParseSvgPathData(path) ?? throw new FormatException($"The path of icon \"{name}\" cannot be read.");
        Size = new Vector2(24);
    }

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint)
    {
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / Size.X, area.Height / Size.Y);
        canvas.DrawPath(shape, Brush.Shared.Fill(tint.Of(Color.White)));
        canvas.Restore();
    }

    private static string PathOf(string name) =>
        Enum.TryParse<MaterialIconKind>(name, out var kind) ? MaterialIconDataProvider.GetData(kind) : throw new AssetException($"There is no icon \"{name}\".");
}
