namespace Skirmish.Engine.Canvas.Text;

/// Words from one up to another that stand on one line, without the spaces at its end.
internal readonly record struct TextLine(int First, int End, float Width, float Baseline)
{
    /// Something did not fit, and an ellipsis shows it.
    public bool IsCut { get; init; }
}

/// A shaped text, broken into lines. All measures are those of its full size; `Scale` says how much smaller it is drawn.
internal sealed class TextLines(ShapedText text)
{
    private const int ScaleSteps = 7;

    public List<TextLine> Lines { get; } = [];
    public float Scale { get; private set; } = 1;
    public float Width { get; private set; }
    public float Height { get; private set; }

    /// The distance of lines, as a part of the usual one.
    public float Spacing { get; set; } = 1;

    /// Whether only the text's own ends of lines count.
    public bool IsUnbroken { get; set; }

    /// Breaks the text into an area, and makes it smaller for that if it has to, down to the least scale.
    public void Fit(Vector2 area, float leastScale)
    {
        if (TryFit(area, 1) || leastScale >= 1) return;
        var (small, large) = (leastScale, 1f);
        for (var i = 0; i < ScaleSteps; i++)
        {
            var middle = (small + large) / 2;
            if (TryFit(area, middle)) small = middle;
            else large = middle;
        }
        TryFit(area, small);
    }

    /// Drops the lines that do not fit, and marks where words are missing.
    public void Cut(Vector2 area)
    {
        var (width, height) = (area.X / Scale, area.Y / Scale);
        var fitting = Lines.FindLastIndex(line => line.Baseline <= height);
        if (fitting >= 0 && fitting < Lines.Count - 1)
        {
            Lines.RemoveRange(fitting + 1, Lines.Count - fitting - 1);
            Lines[^1] = Lines[^1] with { IsCut = true };
        }
        for (var i = 0; i < Lines.Count; i++)
            if (IsWider(Lines[i].Width, width)) Lines[i] = Lines[i] with { IsCut = true };
    }

    private static bool IsWider(float size, float room) => size > room + 0.01f;

    private bool TryFit(Vector2 area, float scale)
    {
        Scale = scale;
        Break(IsUnbroken ? float.PositiveInfinity : area.X / scale);
        return !IsWider(Width, area.X / scale) && !IsWider(Height, area.Y / scale);
    }

    private void Break(float width)
    {
        Lines.Clear();
        Width = Height = 0;
        int first = 0, lastChance = 0;
        var filled = 0f;
        for (var i = 0; i < text.Words.Count; i++)
        {
            var word = text.Words[i];
            var isFull = !word.IsSpace && lastChance > first && IsWider(filled + word.Width, width);
            if (isFull || word.EndsParagraph)
            {
                Add(first, isFull ? lastChance : i);
                first = isFull ? lastChance : i + 1;
                i = first - 1;
                filled = 0;
                continue;
            }
            filled += word.Width;
            if (word.MayEndLine) lastChance = i + 1;
        }
        if (text.Words.Count > 0) Add(first, text.Words.Count);
    }

    private void Add(int first, int end)
    {
        // An empty line is as high as the letters around it.
        var tallest = text.Words[Math.Min(first, text.Words.Count - 1)].Style;
        while (end > first && text.Words[end - 1].IsSpace) end--;
        var width = 0f;
        for (var i = first; i < end; i++)
        {
            width += text.Words[i].Width;
            if (text.Words[i].Style.Size > tallest.Size) tallest = text.Words[i].Style;
        }
        var (ascent, descent) = (tallest.Font.Ascent * tallest.Size, tallest.Font.Descent * tallest.Size);
        if (Lines.Count > 0) Height += (ascent + descent) * (Spacing - 1);
        Lines.Add(new TextLine(first, end, width, Height + ascent));
        Height += ascent + descent;
        Width = Math.Max(Width, width);
    }
}
