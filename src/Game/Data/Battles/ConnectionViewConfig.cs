namespace Skirmish.Data.Battles;

public sealed record ConnectionViewConfig(LineRendererSettings ConnectionLineRendererSettings);

/// <summary>The style of a route line.</summary>
public sealed record LineRendererSettings(
    Gradient Gradient, float Width, LineTextureMode LineTextureMode, LineMaterial ConnectionMaterial)
{
    /// <summary>Tints the route's arrow. Transparent uses the gradient.</summary>
    public Color Color { get; set; }

    public void ApplyTo(WorldLine line)
    {
        (line.Colors, line.Width) = (Gradient, Width);
        line.DotSpacing = LineTextureMode == LineTextureMode.Tile ? ConnectionMaterial.DotSpacing : 0;
    }
}

/// <summary>How a line shows its material: as one solid line, or as repeated dots.</summary>
public enum LineTextureMode { Stretch, Tile }

/// <param name="DotSpacing">The distance between dot centres, in world units.</param>
public sealed record LineMaterial(float DotSpacing);
