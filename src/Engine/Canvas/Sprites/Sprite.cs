using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>Something that an <see cref="Image"/> can draw at any size.</summary>
public abstract record Sprite(string Name)
{
    /// <summary>The natural size, which defines the aspect ratio; zero if the sprite has none.</summary>
    public Vector2 Size { get; protected init; }

    /// <summary>Uses additive blending.</summary>
    public bool IsAdditive { get; init; }

    /// <summary>True if tinting only multiplies the pixels, so that all tints can share one atlas cell.</summary>
    internal virtual bool IsTintMultiplied => true;

    /// <summary>The area that painting into <paramref name="area"/> may cover, including borders and shadows.</summary>
    protected internal virtual SKRect Bounds(SKRect area) => area;

    protected internal abstract void Paint(SKCanvas canvas, SKRect area, Tint tint);

    public sealed override string ToString() => Name;
}
