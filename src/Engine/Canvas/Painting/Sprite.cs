using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// Something that an image can show in any size.
public abstract record Sprite(string Name)
{
    /// Its own size, whose shape is kept; none where it takes any.
    public Vector2 Size { get; protected init; }

    protected internal abstract void Paint(SKCanvas canvas, SKRect area, Tint tint);

    public sealed override string ToString() => Name;
}
