namespace Skirmish.Engine.Canvas.Text;

/// How a stretch of text looks, as far as it differs from its label.
internal readonly record struct TextStyle(Font Font, float Size)
{
    public bool IsUnderlined { get; init; }

    /// How far it stands above the line.
    public float Rise { get; init; }

    public Color? Color { get; init; }
    public TextOutline? Outline { get; init; }
}

/// The characters of a text from one place up to another, which look alike.
internal readonly record struct TextSpan(int Start, int End, TextStyle Style);
