/*
 * Prepares laid-out text for repeated drawing by sorting its words into parts of equal look. The
 * constructor works line by line: it copies the words, shortens a cut line, arranges the rest for
 * display and assigns positions from left to right. MakePart converts each look's words into a
 * text blob plus underlines. Draw reads those parts without changing them, and its colour, outline
 * and tint can differ from call to call.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Text;

/// A text that was broken into lines, ready to be drawn any number of times.
internal sealed class TextInk
{
    private readonly List<Part> parts = [];

    /// Letters that look alike, wherever they stand.
    private sealed record Part(Look Look, SKTextBlob? Letters, List<SKRect> Underlines);
    /// <summary>
    /// Size belongs to the key because it fixes the glyph size of the whole part; colour and
    /// outline belong to it because a part is painted with one paint per pass.
    /// </summary>
    private readonly record struct Look(float Size, Color? Color, TextOutline? Outline);
    private readonly record struct Placed(Word Word, float X, float Baseline)
    {
        public Look Look => new(Word.Style.Size, Word.Style.Color, Word.Style.Outline);
    }

    /// The width is that of the area in which the lines are aligned.
    public TextInk(ShapedText text, TextLines lines, float width, TextAlign align)
    {
        var placed = new List<Placed>();
        var row = new List<Word>();
        foreach (var line in lines.Lines)
        {
            row.Clear();
            for (var i = line.First; i < line.End; i++) row.Add(text.Words[i]);
            // Shortening comes before arranging, while the end of the list is still the logical
            // end of the line.
            if (line.IsCut) text.Shorten(row, width);
            ReadingOrder.Arrange(row, word => word.Level);

            // Half the enum's number is the share of spare room put on the left. The share is also
            // applied when the words are too wide: 120 in a width of 100 starts at -10 when
            // centred.
            var x = (width - row.Sum(word => word.Width)) * ((int)align / 2f);
            foreach (var word in row)
            {
                placed.Add(new Placed(word, x, line.Baseline - word.Style.Rise));
                x += word.Width;
            }
        }
        foreach (var look in placed.Select(word => word.Look).Distinct())
            parts.Add(MakePart(text, look, placed.Where(word => word.Look == look)));
    }

    /// Outlines first, so that none lies over a neighbour's letters.
    public void Draw(SKCanvas canvas, Color color, TextOutline? outline, Tint tint)
    {
        var brush = Brush.Shared;
        // A word's own outline wins over the argument, and a part with neither is skipped. Width
        // and drop are fractions of the font size: a width of 1/7 at size 28 strokes 4 wide.
        foreach (var part in parts)
            if ((part.Look.Outline ?? outline) is { } edge)
                Draw(canvas, part, edge.Drop * part.Look.Size, brush.Line(tint.Of(edge.Color), edge.Width * part.Look.Size));
        foreach (var part in parts) Draw(canvas, part, 0, brush.Fill(tint.Of(part.Look.Color ?? color)));
    }

    private static void Draw(SKCanvas canvas, Part part, float y, SKPaint paint)
    {
        if (part.Letters != null) canvas.DrawText(part.Letters, 0, y, paint);
        foreach (var line in part.Underlines) canvas.DrawRect(line.Left, line.Top + y, line.Width, line.Height, paint);
    }

    private static Part MakePart(ShapedText text, Look look, IEnumerable<Placed> words)
    {
        using var builder = new SKTextBlobBuilder();
        var shapes = new List<ushort>();
        var points = new List<SKPoint>();
        var underlines = new List<SKRect>();
        Font? font = null;
        foreach (var (word, start, baseline) in words)
        {
            if (word.Font != font) Finish();
            font = word.Font;
            var x = start;
            for (var i = word.First; i < word.End; i++)
            {
                var glyph = text.Glyphs[i];
                shapes.Add(glyph.Shape);
                points.Add(new SKPoint(x + glyph.X, baseline + glyph.Y));
                x += glyph.Advance;
            }
            if (word.Style.IsUnderlined) Underline(word, start, baseline);
        }
        // The loop hands over a run only when the font changes, so the last one is still waiting
        // here.
        Finish();
        return new Part(look, builder.Build(), underlines);

        void Finish()
        {
            if (shapes.Count > 0) builder.AddPositionedRun(shapes.ToArray(), font!.At(look.Size), points.ToArray());
            shapes.Clear();
            points.Clear();
        }

        void Underline(Word word, float x, float baseline)
        {
            // Takes the style's font rather than the word's, so words of one style keep an even
            // underline even if their glyphs come from different fonts.
            var top = baseline + word.Style.Font.UnderlineY * look.Size;
            var line = SKRect.Create(x, top, word.Width, word.Style.Font.UnderlineHeight * look.Size);
            if (underlines.Count > 0 && Math.Abs(underlines[^1].Right - x) < 0.1f && underlines[^1].Top == top)
                underlines[^1] = underlines[^1] with { Right = line.Right };
            else underlines.Add(line);
        }
    }
}
