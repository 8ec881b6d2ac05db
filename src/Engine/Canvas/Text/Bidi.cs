/*
 * Finds the direction of each character and puts the runs of a line into display order. GetLevels
 * splits the text into paragraphs, and ResolveParagraph classifies the characters, attaches signs
 * to numbers, settles the neutral characters and turns the classes into levels. Reorder is a
 * separate, later step that needs runs of a single level each.
 */
using System.Globalization;

namespace Skirmish.Engine.Canvas.Text;

/// <summary>
/// A simplified Unicode bidirectional algorithm. Each character gets an embedding level, odd for right-to-left. A line is
/// reordered by reversing its runs from the highest level down to 1.
/// </summary>
internal static class Bidi
{
    private enum BidiClass : byte { Neutral, Ltr, Rtl, Digit }

    /// <summary>Returns each character's embedding level, or null if the whole text is left-to-right.</summary>
    public static byte[]? GetLevels(string text)
    {
        // This test is coarser than Classify, so a result other than null can still consist of
        // zeros.
        if (!text.AsSpan().ContainsAnyInRange('\u0590', '\u08FF') && !text.AsSpan().ContainsAnyInRange('\uFB1D', '\uFEFC'))
            return null;
        var levels = new byte[text.Length];
        // Each paragraph finds its own base direction. The line breaks between them keep level 0.
        for (int start = 0, end; start < text.Length; start = end + 1)
        {
            end = text.IndexOf('\n', start);
            if (end < 0) end = text.Length;
            ResolveParagraph(text.AsSpan(start, end - start), levels.AsSpan(start, end - start));
        }
        return levels;
    }

    /// <summary>Reorders a line's runs from logical to visual order.</summary>
    public static void Reorder<T>(List<T> runs, Func<T, byte> level)
    {
        // Take runs R1 N1 N2 R2 with levels 1 2 2 1. Level 2 gives R1 N2 N1 R2, then level 1
        // reverses everything to R2 N1 N2 R1, so the numbers still read forwards.
        for (var minLevel = runs.Count == 0 ? 0 : runs.Max(level); minLevel > 0; minLevel--)
        {
            for (int start = 0, end; start < runs.Count; start = end + 1)
            {
                for (end = start; end < runs.Count && level(runs[end]) >= minLevel;) end++;
                runs.Reverse(start, end - start);
            }
        }
    }

    private static void ResolveParagraph(ReadOnlySpan<char> text, Span<byte> levels)
    {
        Span<BidiClass> classes = text.Length <= 1024 ? stackalloc BidiClass[text.Length] : new BidiClass[text.Length];
        for (var i = 0; i < text.Length; i++) classes[i] = Classify(text[i], i == 0 ? BidiClass.Neutral : classes[i - 1]);
        // This must precede JoinNumbers, which turns some digits into Ltr. Digits do not decide
        // the direction, and a paragraph without letters is left-to-right.
        var firstLetter = classes.IndexOfAny(BidiClass.Ltr, BidiClass.Rtl);
        var baseDirection = firstLetter >= 0 && classes[firstLetter] == BidiClass.Rtl ? BidiClass.Rtl : BidiClass.Ltr;

        JoinNumbers(text, classes, baseDirection);
        for (int start = 0, end; start < classes.Length; start = end)
        {
            for (end = start; end < classes.Length && classes[end] == BidiClass.Neutral;) end++;
            var before = start == 0 ? baseDirection : DirectionOf(classes[start - 1]);
            var after = end == classes.Length ? baseDirection : DirectionOf(classes[end]);
            // A space between two Hebrew words becomes Rtl, but one between a Latin and a Hebrew
            // word takes the base direction.
            classes[start..end].Fill(before == after ? before : baseDirection);
            // An empty run means that this character is not neutral; step over it, or the loop
            // would not advance.
            if (end == start) end++;
        }
        // No neutrals are left, so the default case is a number after right-to-left text. Level 2
        // keeps its digits in reading order.
        for (var i = 0; i < classes.Length; i++)
            levels[i] = classes[i] switch
            {
                BidiClass.Ltr => (byte)(baseDirection == BidiClass.Ltr ? 0 : 2),
                BidiClass.Rtl => 1,
                _ => 2,
            };
    }

    // Signs and separators belong to their number ("-70%", "12.5"). Digits after left-to-right letters count as such letters.
    private static void JoinNumbers(ReadOnlySpan<char> text, Span<BidiClass> classes, BidiClass baseDirection)
    {
        var lastStrong = baseDirection;
        for (var i = 0; i < classes.Length; i++)
        {
            if (classes[i] is BidiClass.Ltr or BidiClass.Rtl) lastStrong = classes[i];
            var followsDigit = i > 0 && classes[i - 1] == BidiClass.Digit;
            var precedesDigit = i + 1 < classes.Length && classes[i + 1] == BidiClass.Digit;
            // The pass runs forwards and sees its own changes, so both signs in "5%%" join the
            // number, but only the second in "$$5".
            if (followsDigit && precedesDigit && ".,:/".Contains(text[i])
                || (followsDigit || precedesDigit) && "%+-$€£#°".Contains(text[i]))
                classes[i] = BidiClass.Digit;
            if (classes[i] == BidiClass.Digit && lastStrong == BidiClass.Ltr) classes[i] = BidiClass.Ltr;
        }
    }

    /// <summary>
    /// Remaining digits follow right-to-left text, so they count as Rtl for the neutrals beside
    /// them.
    /// </summary>
    private static BidiClass DirectionOf(BidiClass bidiClass) => bidiClass == BidiClass.Ltr ? BidiClass.Ltr : BidiClass.Rtl;

    private static BidiClass Classify(char character, BidiClass before)
    {
        if (char.IsDigit(character)) return BidiClass.Digit;
        var category = char.GetUnicodeCategory(character);
        // A combining mark must stay in the run of its letter.
        if (category is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark) return before;
        if (!char.IsLetter(character)) return BidiClass.Neutral;
        return character is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC'
            ? BidiClass.Rtl
            : BidiClass.Ltr;
    }
}
