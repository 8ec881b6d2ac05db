namespace Skirmish.Engine.Canvas.Text;

/// <summary>The style of a run of text. A null colour or outline uses the label's.</summary>
internal readonly record struct TextStyle(Font Font, float Size)
{
    public bool IsUnderlined { get; init; }

    /// <summary>The offset above the baseline, for superscript.</summary>
    public float BaselineOffset { get; init; }

    public Color? Color { get; init; }
    public TextOutline? Outline { get; init; }
}

/// <summary>The characters [Start, End) that share a style.</summary>
internal readonly record struct TextSpan(int Start, int End, TextStyle Style);
