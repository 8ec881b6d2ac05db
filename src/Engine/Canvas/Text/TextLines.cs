namespace Skirmish.Engine.Canvas.Text;

/// <summary>The words [First, End) of one line, without trailing whitespace.</summary>
internal readonly record struct TextLine(int First, int End, float Width, float Baseline)
{
    /// <summary>The line is truncated and ends with an ellipsis.</summary>
    public bool IsTruncated { get; init; }
}

/// <summary>
/// Wraps shaped text into lines. Sizes are at the full font size; multiply them by <see cref="Scale"/> for drawing.
/// </summary>
internal sealed class TextLines(ShapedText text)
{
    private const int SearchSteps = 7;

    public List<TextLine> Lines { get; } = [];
    public float Scale { get; private set; } = 1;
    public float Width { get; private set; }
    public float Height { get; private set; }

    /// <summary>If true, lines break only at line feeds.</summary>
    public bool IsWrapDisabled { get; set; }

    /// <summary>Wraps the text at the largest scale that fits the area, but not below <paramref name="minScale"/>.</summary>
    public void Fit(Vector2 area, float minScale)
    {
        if (TryFit(area, 1) || minScale >= 1) return;
        var (low, high) = (minScale, 1f);
        for (var i = 0; i < SearchSteps; i++)
        {
            var middle = (low + high) / 2;
            if (TryFit(area, middle)) low = middle;
            else high = middle;
        }
        TryFit(area, low);
    }

    /// <summary>Removes the lines below the area and marks those that need an ellipsis.</summary>
    public void Truncate(Vector2 area)
    {
        var (width, height) = (area.X / Scale, area.Y / Scale);
        var lastFitting = Lines.FindLastIndex(line => line.Baseline <= height);
        if (lastFitting >= 0 && lastFitting < Lines.Count - 1)
        {
            Lines.RemoveRange(lastFitting + 1, Lines.Count - lastFitting - 1);
            Lines[^1] = Lines[^1] with { IsTruncated = true };
        }
        for (var i = 0; i < Lines.Count; i++)
            if (Exceeds(Lines[i].Width, width)) Lines[i] = Lines[i] with { IsTruncated = true };
    }

    /// <summary>
    /// Balances the line lengths of each paragraph without adding lines, so that no single word is left on the last line.
    /// </summary>
    public void Balance()
    {
        if (IsWrapDisabled || Lines.Count < 2 || Lines.Exists(static line => line.IsTruncated)) return;
        var width = Width;
        Clear();
        for (int? next = 0; next is { } first;)
        {
            var (start, top, widest) = (Lines.Count, Height, Width);
            next = WrapParagraph(first, width);
            var (end, low, high) = (Lines.Count, width / 2, width);
            if (end - start < 2) continue;
            for (var i = 0; i < SearchSteps; i++)
            {
                var middle = (low + high) / 2;
                Rewrap(middle);
                if (Lines.Count > end || Exceeds(Width, middle)) low = middle;
                else high = middle;
            }
            Rewrap(high);
            Width = Math.Max(Width, widest);

            void Rewrap(float limit)
            {
                Lines.RemoveRange(start, Lines.Count - start);
                (Width, Height) = (0, top);
                WrapParagraph(first, limit);
            }
        }
    }

    private static bool Exceeds(float size, float limit) => size > limit + 0.01f;

    private bool TryFit(Vector2 area, float scale)
    {
        Scale = scale;
        Wrap(IsWrapDisabled ? float.PositiveInfinity : area.X / scale);
        return !Exceeds(Width, area.X / scale) && !Exceeds(Height, area.Y / scale);
    }

    private void Clear()
    {
        Lines.Clear();
        Width = Height = 0;
    }

    private void Wrap(float width)
    {
        Clear();
        for (int? next = text.Words.Count > 0 ? 0 : null; next is { } first;) next = WrapParagraph(first, width);
    }

    /// <returns>The first word of the next paragraph, or null after the last one.</returns>
    private int? WrapParagraph(int first, float width)
    {
        var (lastBreak, lineWidth) = (first, 0f);
        for (var i = first; i < text.Words.Count; i++)
        {
            var word = text.Words[i];
            if (word.EndsParagraph)
            {
                Add(first, i);
                return i + 1;
            }
            if (!word.IsSpace && lastBreak > first && Exceeds(lineWidth + word.Width, width))
            {
                Add(first, lastBreak);
                (first, i, lineWidth) = (lastBreak, lastBreak - 1, 0);
                continue;
            }
            lineWidth += word.Width;
            if (word.MayEndLine) lastBreak = i + 1;
        }
        Add(first, text.Words.Count);
        return null;
    }

    private void Add(int first, int end)
    {
        // An empty line takes its height from the style of its line feed.
        var tallest = text.Words[Math.Min(first, text.Words.Count - 1)].Style;
        while (end > first && text.Words[end - 1].IsSpace) end--;
        var width = 0f;
        for (var i = first; i < end; i++)
        {
            width += text.Words[i].Width;
            if (text.Words[i].Style.Size > tallest.Size) tallest = text.Words[i].Style;
        }
        var (ascent, descent) = (tallest.Font.Ascent * tallest.Size, tallest.Font.Descent * tallest.Size);
        Lines.Add(new TextLine(first, end, width, Height + ascent));
        Height += ascent + descent;
        Width = Math.Max(Width, width);
    }
}
