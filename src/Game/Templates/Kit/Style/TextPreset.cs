namespace Skirmish.Templates.Kit.Style;

/// <summary>Font size, outline and colour of a label.</summary>
public sealed record TextPreset(float Size, TextOutline? Outline = null)
{
    public Color Color { get; init; } = Color.White;
    public bool IsUpperCase { get; init; }

    /// <summary>Returns the preset with its outline in a dark shade of the background.</summary>
    public TextPreset On(Plate background) =>
        Outline == null ? this : this with { Outline = Outline with { Color = background.Shade(0.46f) } };
}
