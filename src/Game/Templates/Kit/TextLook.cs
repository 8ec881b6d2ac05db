namespace Skirmish.Templates.Kit;

/// How a kind of text is written.
public sealed record TextLook(float Size, TextOutline? Outline = null)
{
    public Color Color { get; init; } = Color.White;
}
