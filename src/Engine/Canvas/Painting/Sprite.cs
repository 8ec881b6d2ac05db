using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// Something that an image can show in any size.
public abstract class Sprite(string name)
{
    public string Name { get; } = name;

    /// Its own size, whose shape is kept; none where it takes any.
    public Vector2 Size { get; protected init; }

    protected internal abstract void Paint(SKCanvas canvas, SKRect area, Tint tint);

    public override string ToString() => Name;
}
