namespace Skirmish.Data.Battles;

public sealed record ConnectionViewConfig(LineRendererSettings ConnectionLineRendererSettings);

/// <summary>Style of a route line, in world units. A <c>Spacing</c> above 0 makes the line dotted.</summary>
public sealed record LineRendererSettings(Gradient Gradient, float Width, float Spacing = 0)
{
    /// <summary>The colour of a route's arrow.</summary>
    public Color Color { get; init; } = Color.White;
}
