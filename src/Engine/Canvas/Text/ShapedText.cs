using System.Globalization;
using HarfBuzz = HarfBuzzSharp;

namespace Skirmish.Engine.Canvas.Text;

/// <summary>A glyph ID with its source character index, advance and offset. Y points down.</summary>
internal readonly record struct Glyph(ushort Id, int CharacterIndex, float Advance, float X, float Y);

/// <summary>A range of glyphs that is never split across lines: a word or a run of whitespace.</summary>
internal readonly record struct Word(int First, int End, float Width, Font Font, TextStyle Style)
{
    public bool IsSpace { get; init; }
    public bool EndsParagraph { get; init; }

    /// <summary>Whether a line may break after this word.</summary>
    public bool MayEndLine { get; init; }

    /// <summary>The bidirectional embedding level; see <see cref="Bidi"/>.</summary>
    public byte BidiLevel { get; init; }
}

/// <summary>
/// Text shaped into glyphs at its full font size. It has no lines yet, so wrapping at different widths is cheap.
/// </summary>
internal sealed class ShapedText
{
    private readonly List<TextSpan> spans = [];
    private FontList fonts = null!;
    private byte[]? levels;

    public List<Glyph> Glyphs { get; } = [];
    public List<Word> Words { get; } = [];

    /// <summary>The text without its tags.</summary>
    public string PlainText { get; private set; } = "";

    public void SetText(string text, TextStyle style, bool hasTags, FontList fonts)
    {
        this.fonts = fonts;
        Glyphs.Clear();
        Words.Clear();
        spans.Clear();
        if (hasTags) PlainText = RichTextParser.Parse(text, style, spans);
        else
        {
            PlainText = text;
            spans.Add(new TextSpan(0, text.Length, style));
        }
        levels = Bidi.GetLevels(PlainText);
        foreach (var span in spans)
            for (int start = span.Start, end; start < span.End; start = end)
            {
                end = EndOfRun(start, span.End);
                AddRun(start, end, span.Style);
            }
    }

    /// <summary>Removes glyphs from the end of a line until it fits with an ellipsis, then appends the ellipsis.</summary>
    public void Ellipsize(List<Word> line, float width)
    {
        if (line.Count == 0) return;
        var last = line[^1];
        var font = fonts.GetFontFor('…', last.Style.Font);
        var ellipsis = Shape("…", 0, 1, last with { Font = font, IsSpace = false }, allowMissing: true)!.Value;
        var lineWidth = line.Sum(word => word.Width) + ellipsis.Width;
        while (line.Count > 0 && (lineWidth > width || line[^1].IsSpace))
        {
            var shorter = WithoutLastGlyph(line[^1]);
            lineWidth -= line[^1].Width - shorter.Width;
            if (shorter.First < shorter.End) line[^1] = shorter;
            else line.RemoveAt(line.Count - 1);
        }
        line.Add(ellipsis);
    }

    // In a right-to-left word, the last character is the first glyph.
    private Word WithoutLastGlyph(Word word)
    {
        if (word.First >= word.End) return word;
        return word.BidiLevel % 2 == 0
            ? word with { End = word.End - 1, Width = word.Width - Glyphs[word.End - 1].Advance }
            : word with { First = word.First + 1, Width = word.Width - Glyphs[word.First].Advance };
    }

    // A run ends at a line feed or a change of direction.
    private int EndOfRun(int start, int limit)
    {
        if (PlainText[start] == '\n') return start + 1;
        var end = start + 1;
        while (end < limit && PlainText[end] != '\n' && Level(end) == Level(start)) end++;
        return end;
    }

    private int EndOfWord(int start, int limit)
    {
        var isSpace = LineBreaks.IsSpace(PlainText[start]);
        var end = start + 1;
        while (end < limit && LineBreaks.IsSpace(PlainText[end]) == isSpace && (isSpace || !LineBreaks.IsAllowed(PlainText, end)))
            end++;
        return end;
    }

    private byte Level(int index) => levels == null ? (byte)0 : levels[index];

    // Shaping the whole run and splitting it into words is much faster than shaping each word.
    private void AddRun(int start, int end, TextStyle style)
    {
        var run = new Word(Glyphs.Count, Glyphs.Count, 0, style.Font, style) { BidiLevel = Level(start) };
        if (PlainText[start] == '\n')
        {
            Words.Add(run with { IsSpace = true, EndsParagraph = true });
            return;
        }
        var shaped = Shape(PlainText, start, end, run);
        var rest = shaped ?? run;
        for (int from = start, to; from < end; from = to)
        {
            to = EndOfWord(from, end);
            var isSpace = LineBreaks.IsSpace(PlainText[from]);
            var word = run with
            {
                IsSpace = isSpace,
                MayEndLine = isSpace || to == PlainText.Length || LineBreaks.IsSpace(PlainText[to])
                    || LineBreaks.IsAllowed(PlainText, to),
            };
            if (shaped == null) AddWithFallbackFonts(from, to, word);
            else Words.Add(SplitOffWord(word, to, ref rest));
        }
    }

    // Splits off the glyphs of the characters before the end index. Right-to-left runs store their glyphs in reverse.
    private Word SplitOffWord(Word word, int end, ref Word rest)
    {
        var first = rest.First;
        var last = rest.End;
        var width = 0f;
        if (word.BidiLevel % 2 == 0)
        {
            for (last = first; last < rest.End && Glyphs[last].CharacterIndex < end; last++) width += Glyphs[last].Advance;
            rest = rest with { First = last };
        }
        else
        {
            for (first = last; first > rest.First && Glyphs[first - 1].CharacterIndex < end; first--)
                width += Glyphs[first - 1].Advance;
            rest = rest with { End = first };
        }
        return word with { First = first, End = last, Width = width };
    }

    // Splits a word into pieces of one fallback font each. Lines do not break between the pieces.
    private void AddWithFallbackFonts(int start, int end, Word word)
    {
        for (int from = start, to; from < end; from = to)
        {
            var font = FontAt(from, word);
            to = from;
            do to += char.IsSurrogatePair(PlainText, to) ? 2 : 1;
            while (to < end && (IsMark(to) || FontAt(to, word) == font));
            var piece = word with { Font = font, MayEndLine = word.MayEndLine && to == end };
            Words.Add(Shape(PlainText, from, to, piece, allowMissing: true)!.Value);
        }
    }

    // A lone surrogate, as in a truncated name, is treated as a character that no font has.
    private Font FontAt(int index, Word word) =>
        fonts.GetFontFor(char.IsSurrogatePair(PlainText, index) ? char.ConvertToUtf32(PlainText, index) : PlainText[index],
            word.Style.Font);

    private bool IsMark(int index) =>
        char.GetUnicodeCategory(PlainText, index)
            is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.Format;

    // Returns null if the font lacks a glyph, unless missing glyphs are allowed.
    private Word? Shape(string text, int start, int end, Word word, bool allowMissing = false)
    {
        var buffer = fonts.Buffer;
        buffer.ClearContents();
        // Pass the whole text as context, because Arabic letters join across style changes.
        buffer.AddUtf16(text, start, end - start);
        buffer.GuessSegmentProperties();
        buffer.Direction = word.BidiLevel % 2 == 1 ? HarfBuzz.Direction.RightToLeft : HarfBuzz.Direction.LeftToRight;
        word.Font.Shaper.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        if (!allowMissing)
            foreach (var info in infos)
                if (info.Codepoint == 0) return null;

        var positions = buffer.GetGlyphPositionSpan();
        var scale = word.Style.Size / word.Font.UnitsPerEm;
        var first = Glyphs.Count;
        var width = 0f;
        for (var i = 0; i < infos.Length; i++)
        {
            var (info, position) = (infos[i], positions[i]);
            var advance = position.XAdvance * scale;
            Glyphs.Add(new Glyph((ushort)info.Codepoint, (int)info.Cluster,
                advance, position.XOffset * scale, -position.YOffset * scale));
            width += advance;
        }
        return word with { First = first, End = Glyphs.Count, Width = width };
    }
}
