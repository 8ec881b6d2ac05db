using Shapes = HarfBuzzSharp;

namespace Skirmish.Engine.Canvas.Text;

/// A letter's shape, how far it pushes the next one on, and how far it stands from its own place. Y grows downwards.
internal readonly record struct Glyph(ushort Shape, int Character, float Advance, float X, float Y);

/// Glyphs that stay together: a word, or the space between two.
internal readonly record struct Word(int First, int End, float Width, Font Font, TextStyle Style)
{
    public bool IsSpace { get; init; }
    public bool EndsParagraph { get; init; }

    /// Whether the next word may stand on the next line.
    public bool MayEndLine { get; init; }

    /// See `ReadingOrder`.
    public byte Level { get; init; }
}

/// A text as glyphs, in its full size. It knows nothing of lines yet, so that any width can be tried at little cost.
internal sealed class ShapedText
{
    private readonly List<TextSpan> spans = [];
    private readonly Shapes.Buffer buffer = new();
    private FontList fonts = null!;
    private byte[]? levels;

    public List<Glyph> Glyphs { get; } = [];
    public List<Word> Words { get; } = [];

    /// The text without its tags.
    public string Shown { get; private set; } = "";

    public void Read(string text, TextStyle style, bool hasTags, FontList fonts)
    {
        this.fonts = fonts;
        Glyphs.Clear();
        Words.Clear();
        spans.Clear();
        if (hasTags) Shown = Markup.Read(text, style, spans);
        else
        {
            Shown = text;
            spans.Add(new TextSpan(0, text.Length, style));
        }
        levels = ReadingOrder.Levels(Shown);
        foreach (var span in spans)
            for (int start = span.Start, end; start < span.End; start = end)
            {
                end = EndOfWord(start, span.End);
                AddWord(start, end, span.Style);
            }
    }

    /// Takes letters from the end of a line until the rest fits with an ellipsis.
    public void Shorten(List<Word> row, float width)
    {
        if (row.Count == 0) return;
        var ellipsis = Shape("…", 0, 1, row[^1] with { Font = fonts.For('…', row[^1].Style.Font), IsSpace = false }, isFinal: true)!.Value;
        var filled = row.Sum(word => word.Width) + ellipsis.Width;
        while (row.Count > 0 && (filled > width || row[^1].IsSpace))
        {
            var shorter = WithoutLastLetter(row[^1]);
            filled -= row[^1].Width - shorter.Width;
            if (shorter.First < shorter.End) row[^1] = shorter;
            else row.RemoveAt(row.Count - 1);
        }
        row.Add(ellipsis);
    }

    // What is read last stands first where letters run from right to left.
    private Word WithoutLastLetter(Word word)
    {
        if (word.First >= word.End) return word;
        return word.Level % 2 == 0
            ? word with { End = word.End - 1, Width = word.Width - Glyphs[word.End - 1].Advance }
            : word with { First = word.First + 1, Width = word.Width - Glyphs[word.First].Advance };
    }

    private int EndOfWord(int start, int limit)
    {
        if (Shown[start] == '\n') return start + 1;
        var isSpace = LineBreaks.IsSpace(Shown[start]);
        var end = start + 1;
        while (end < limit && Shown[end] != '\n' && LineBreaks.IsSpace(Shown[end]) == isSpace
            && Level(end) == Level(start) && (isSpace || !LineBreaks.IsAllowed(Shown, end))) end++;
        return end;
    }

    private byte Level(int index) => levels == null ? (byte)0 : levels[index];

    private void AddWord(int start, int end, TextStyle style)
    {
        var isSpace = LineBreaks.IsSpace(Shown[start]);
        var word = new Word(0, 0, 0, style.Font, style)
        {
            IsSpace = isSpace,
            EndsParagraph = Shown[start] == '\n',
            MayEndLine = isSpace || end == Shown.Length || LineBreaks.IsSpace(Shown[end]) || LineBreaks.IsAllowed(Shown, end),
            Level = Level(start),
        };
        if (word.EndsParagraph) Words.Add(word with { First = Glyphs.Count, End = Glyphs.Count });
        else if (Shape(Shown, start, end, word) is { } shaped) Words.Add(shaped);
        else AddByFont(start, end, word);
    }

    // Letters that the font lacks come from others: each stretch of one font is a part that stays with the next.
    private void AddByFont(int start, int end, Word word)
    {
        for (int from = start, to; from < end; from = to)
        {
            var font = fonts.For(char.ConvertToUtf32(Shown, from), word.Style.Font);
            to = from;
            do to += char.IsSurrogatePair(Shown, to) ? 2 : 1;
            while (to < end && (IsMark(to) || fonts.For(char.ConvertToUtf32(Shown, to), word.Style.Font) == font));
            Words.Add(Shape(Shown, from, to, word with { Font = font, MayEndLine = word.MayEndLine && to == end }, isFinal: true)!.Value);
        }
    }

    private bool IsMark(int index) => char.GetUnicodeCategory(Shown, index) is
        System.Globalization.UnicodeCategory.NonSpacingMark or System.Globalization.UnicodeCategory.SpacingCombiningMark
        or System.Globalization.UnicodeCategory.Format;

    // Nothing if the font lacks a letter, unless there is no better one.
    private Word? Shape(string text, int start, int end, Word word, bool isFinal = false)
    {
        buffer.ClearContents();
        // The whole text goes along, because Arabic letters join across a change of colour.
        buffer.AddUtf16(text, start, end - start);
        buffer.GuessSegmentProperties();
        buffer.Direction = word.Level % 2 == 1 ? Shapes.Direction.RightToLeft : Shapes.Direction.LeftToRight;
        word.Font.Shaper.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        if (!isFinal)
            foreach (var info in infos)
                if (info.Codepoint == 0) return null;

        var places = buffer.GetGlyphPositionSpan();
        var unit = word.Style.Size / word.Font.UnitsPerEm;
        var (first, width) = (Glyphs.Count, 0f);
        for (var i = 0; i < infos.Length; i++)
        {
            var place = places[i];
            Glyphs.Add(new Glyph((ushort)infos[i].Codepoint, (int)infos[i].Cluster, place.XAdvance * unit, place.XOffset * unit, -place.YOffset * unit));
            width += place.XAdvance * unit;
        }
        return word with { First = first, End = Glyphs.Count, Width = width };
    }
}
