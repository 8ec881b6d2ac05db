using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// Something that an image can show in any size.
public abstract record Sprite(string Name)
{
    /// Its own size, whose shape is kept; none where it takes any.
    public Vector2 Size { get; protected init; }

    /// <summary>True if tinting only multiplies the pixels, so that all tints can share one atlas cell.</summary>
    internal virtual bool IsTintMultiplied => true;

    /// <summary>The area that painting into <paramref name="area"/> may cover, including borders and shadows.</summary>
    protected internal virtual SKRect Bounds(SKRect area) => area;

    protected internal abstract void Paint(SKCanvas canvas, SKRect area, Tint tint);

    public sealed override string ToString() => Name;
}
