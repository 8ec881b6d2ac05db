/*
 * Turns wrapped words into one Skia blob per style, so that drawing repeats no layout work. The
 * constructor copies each line's words, shortens truncated lines, puts the words in visual order
 * and gives each one an x and a baseline. CreateBatch then gathers the placed words of one style
 * into glyph runs and underline rectangles. Draw only chooses paints for the finished batches, so
 * another width, alignment or text needs a new instance.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Text;

/// <summary>Wrapped text as Skia text blobs, which can be drawn repeatedly without allocating.</summary>
internal sealed class TextBlobs
{
    private readonly List<Batch> batches = [];

    /// <summary>All glyphs and underlines that share a style.</summary>
    private sealed record Batch(BatchStyle Style, SKTextBlob? Blob, List<SKRect> Underlines);
    /// <summary>
    /// Compared by value to group words. The font is left out, so a batch can hold several fonts as
    /// separate runs. A null colour or outline stays null until Draw fills in its arguments.
    /// </summary>
    private readonly record struct BatchStyle(float Size, Color? Color, TextOutline? Outline);
    private readonly record struct PlacedWord(Word Word, float X, float Baseline)
    {
        public BatchStyle Style => new(Word.Style.Size, Word.Style.Color, Word.Style.Outline);
    }

    /// <summary>Aligns the lines within <paramref name="width"/>.</summary>
    public TextBlobs(ShapedText text, TextLines lines, float width, TextAlign align)
    {
        var placed = new List<PlacedWord>(text.Words.Count);
        var lineWords = new List<Word>(text.Words.Count);
        foreach (var line in lines.Lines)
        {
            lineWords.Clear();
            // Ellipsize and Reorder change this copy in place, so the words of the shaped text
            // keep their logical order.
            for (var i = line.First; i < line.End; i++) lineWords.Add(text.Words[i]);
            if (line.IsTruncated) text.Ellipsize(lineWords, width);
            Bidi.Reorder(lineWords, word => word.BidiLevel);

            // Left, Center and Right are 0, 1 and 2, so the free space is multiplied by 0, 0.5 or
            // 1. With width 100 and words 60 wide, x starts at 0, 20 or 40.
            var x = (width - lineWords.Sum(word => word.Width)) * ((int)align / 2f);
            foreach (var word in lineWords)
            {
                // Y grows downwards, so subtracting the offset raises the word.
                placed.Add(new PlacedWord(word, x, line.Baseline - word.Style.BaselineOffset));
                x += word.Width;
            }
        }
        foreach (var style in placed.Select(word => word.Style).Distinct())
            batches.Add(CreateBatch(text, style, placed.Where(word => word.Style == style)));
    }

    /// <summary>Draws all outlines first, so that none covers a neighbouring glyph.</summary>
    public void Draw(SKCanvas canvas, Color color, TextOutline? outline, Tint tint)
    {
        var brush = PaintCache.Shared;
        foreach (var batch in batches)
            if ((batch.Style.Outline ?? outline) is { } stroke)
                Draw(canvas, batch, stroke.OffsetY * batch.Style.Size,
                    brush.Stroke(tint.Apply(stroke.Color), stroke.Width * batch.Style.Size));
        foreach (var batch in batches) Draw(canvas, batch, 0, brush.Fill(tint.Apply(batch.Style.Color ?? color)));
    }

    private static void Draw(SKCanvas canvas, Batch batch, float y, SKPaint paint)
    {
        if (batch.Blob != null) canvas.DrawText(batch.Blob, 0, y, paint);
        foreach (var line in batch.Underlines) canvas.DrawRect(line.Left, line.Top + y, line.Width, line.Height, paint);
    }

    private static Batch CreateBatch(ShapedText text, BatchStyle style, IEnumerable<PlacedWord> words)
    {
        using var builder = new SKTextBlobBuilder();
        var glyphIds = new List<ushort>();
        var points = new List<SKPoint>();
        var underlines = new List<SKRect>();
        Font? font = null;
        foreach (var (word, start, baseline) in words)
        {
            // A run has a single font, so the glyphs gathered so far must go out before the font
            // changes. For the first word there are none, and the null font is not touched.
            if (word.Font != font) FlushRun();
            font = word.Font;
            var x = start;
            for (var i = word.First; i < word.End; i++)
            {
                var glyph = text.Glyphs[i];
                glyphIds.Add(glyph.Id);
                points.Add(new SKPoint(x + glyph.X, baseline + glyph.Y));
                x += glyph.Advance;
            }
            if (word.Style.IsUnderlined) AddUnderline(word, start, baseline);
        }
        FlushRun();
        return new Batch(style, builder.Build(), underlines);

        void FlushRun()
        {
            if (glyphIds.Count > 0) builder.AddPositionedRun(glyphIds.ToArray(), font!.GetSkiaFont(style.Size), points.ToArray());
            glyphIds.Clear();
            points.Clear();
        }

        void AddUnderline(Word word, float x, float baseline)
        {
            var top = baseline + word.Style.Font.UnderlineY * style.Size;
            var line = SKRect.Create(x, top, word.Width, word.Style.Font.UnderlineHeight * style.Size);
            // Joins underlines that meet on the same height, so 10 to 40 and 40 to 55 become one
            // bar from 10 to 55. Superscript has another top and starts its own.
            if (underlines.Count > 0 && Math.Abs(underlines[^1].Right - x) < 0.1f && underlines[^1].Top == top)
                underlines[^1] = underlines[^1] with { Right = line.Right };
            else underlines.Add(line);
        }
    }
}
