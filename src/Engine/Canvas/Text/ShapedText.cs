using System.Globalization;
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
                end = EndOfStretch(start, span.End);
                AddStretch(start, end, span.Style);
            }
    }

    /// Takes letters from the end of a line until the rest fits with an ellipsis.
    public void Shorten(List<Word> row, float width)
    {
        if (row.Count == 0) return;
        var last = row[^1];
        var ellipsis = Shape("…", 0, 1, last with { Font = fonts.For('…', last.Style.Font), IsSpace = false }, isFinal: true)!.Value;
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

    // Up to where the direction changes or the paragraph ends.
    private int EndOfStretch(int start, int limit)
    {
        if (Shown[start] == '\n') return start + 1;
        var end = start + 1;
        while (end < limit && Shown[end] != '\n' && Level(end) == Level(start)) end++;
        return end;
    }

    private int EndOfWord(int start, int limit)
    {
        var isSpace = LineBreaks.IsSpace(Shown[start]);
        var end = start + 1;
        while (end < limit && LineBreaks.IsSpace(Shown[end]) == isSpace && (isSpace || !LineBreaks.IsAllowed(Shown, end))) end++;
        return end;
    }

    private byte Level(int index) => levels == null ? (byte)0 : levels[index];

    // All words are shaped in one go and then cut out, which is much quicker than one by one.
    private void AddStretch(int start, int end, TextStyle style)
    {
        var stretch = new Word(Glyphs.Count, Glyphs.Count, 0, style.Font, style) { Level = Level(start) };
        if (Shown[start] == '\n')
        {
            Words.Add(stretch with { IsSpace = true, EndsParagraph = true });
            return;
        }
        var shaped = Shape(Shown, start, end, stretch);
        var rest = shaped ?? stretch;
        for (int from = start, to; from < end; from = to)
        {
            to = EndOfWord(from, end);
            var isSpace = LineBreaks.IsSpace(Shown[from]);
            var word = stretch with
            {
                IsSpace = isSpace,
                MayEndLine = isSpace || to == Shown.Length || LineBreaks.IsSpace(Shown[to]) || LineBreaks.IsAllowed(Shown, to),
            };
            if (shaped == null) AddByFont(from, to, word);
            else Words.Add(CutOut(word, to, ref rest));
        }
    }

    // Takes the glyphs of all characters before an end from the rest, whose first letter stands last if it runs to the left.
    private Word CutOut(Word word, int end, ref Word rest)
    {
        var (first, last, width) = (rest.First, rest.End, 0f);
        if (word.Level % 2 == 0)
        {
            for (last = first; last < rest.End && Glyphs[last].Character < end; last++) width += Glyphs[last].Advance;
            rest = rest with { First = last };
        }
        else
        {
            for (first = last; first > rest.First && Glyphs[first - 1].Character < end; first--) width += Glyphs[first - 1].Advance;
            rest = rest with { End = first };
        }
        return word with { First = first, End = last, Width = width };
    }

    // Letters that the font lacks come from others: each stretch of one font is a part that stays with the next.
    private void AddByFont(int start, int end, Word word)
    {
        for (int from = start, to; from < end; from = to)
        {
            var font = FontAt(from, word);
            to = from;
            do to += char.IsSurrogatePair(Shown, to) ? 2 : 1;
            while (to < end && (IsMark(to) || FontAt(to, word) == font));
            Words.Add(Shape(Shown, from, to, word with { Font = font, MayEndLine = word.MayEndLine && to == end }, isFinal: true)!.Value);
        }
    }

    // Half a character, as in names that were cut somewhere, counts as one that no font has.
    private Font FontAt(int index, Word word) =>
        fonts.For(char.IsSurrogatePair(Shown, index) ? char.ConvertToUtf32(Shown, index) : Shown[index], word.Style.Font);

    private bool IsMark(int index) =>
        char.GetUnicodeCategory(Shown, index)
            is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.Format;

    // Nothing if the font lacks a letter, unless there is no better one.
    private Word? Shape(string text, int start, int end, Word word, bool isFinal = false)
    {
        var buffer = fonts.Buffer;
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
            var (info, place) = (infos[i], places[i]);
            var advance = place.XAdvance * unit;
            Glyphs.Add(new Glyph((ushort)info.Codepoint, (int)info.Cluster, advance, place.XOffset * unit, -place.YOffset * unit));
            width += advance;
        }
        return word with { First = first, End = Glyphs.Count, Width = width };
    }
}
