using System.Globalization;

namespace Skirmish.Engine.Canvas.Text;

/// In which direction characters follow each other: Arabic and Hebrew run from right to left, numbers among them do not.
/// Each character gets a level; a line is put in order by turning round what has a level, from the highest down to 1.
internal static class ReadingOrder
{
    private enum Kind : byte { Neutral, Left, Right, Digit }

    /// Nothing where everything runs from left to right.
    public static byte[]? Levels(string text)
    {
        if (!text.AsSpan().ContainsAnyInRange('\u0590', '\u08FF') && !text.AsSpan().ContainsAnyInRange('\uFB1D', '\uFEFC')) return null;
        var levels = new byte[text.Length];
        for (int start = 0, end; start < text.Length; start = end + 1)
        {
            end = text.IndexOf('\n', start);
            if (end < 0) end = text.Length;
            Paragraph(text.AsSpan(start, end - start), levels.AsSpan(start, end - start));
        }
        return levels;
    }

    /// Puts the parts of a line, given as they are read, into the order in which they stand.
    public static void Arrange<T>(List<T> parts, Func<T, byte> level)
    {
        for (var turned = parts.Count == 0 ? 0 : parts.Max(level); turned > 0; turned--)
        {
            for (int start = 0, end; start < parts.Count; start = end + 1)
            {
                for (end = start; end < parts.Count && level(parts[end]) >= turned;) end++;
                parts.Reverse(start, end - start);
            }
        }
    }

    private static void Paragraph(ReadOnlySpan<char> text, Span<byte> levels)
    {
        Span<Kind> kinds = text.Length <= 1024 ? stackalloc Kind[text.Length] : new Kind[text.Length];
        for (var i = 0; i < text.Length; i++) kinds[i] = KindOf(text[i], i == 0 ? Kind.Neutral : kinds[i - 1]);
        var firstLetter = kinds.IndexOfAny(Kind.Left, Kind.Right);
        var whole = firstLetter >= 0 && kinds[firstLetter] == Kind.Right ? Kind.Right : Kind.Left;

        JoinNumbers(text, kinds, whole);
        for (int start = 0, end; start < kinds.Length; start = end)
        {
            for (end = start; end < kinds.Length && kinds[end] == Kind.Neutral;) end++;
            var before = start == 0 ? whole : Side(kinds[start - 1]);
            var after = end == kinds.Length ? whole : Side(kinds[end]);
            kinds[start..end].Fill(before == after ? before : whole);
            if (end == start) end++;
        }
        for (var i = 0; i < kinds.Length; i++)
            levels[i] = kinds[i] switch { Kind.Left => (byte)(whole == Kind.Left ? 0 : 2), Kind.Right => 1, _ => 2 };
    }

    // A number takes its signs along ("-70%", "12.5"); after Latin letters it is a part of them.
    private static void JoinNumbers(ReadOnlySpan<char> text, Span<Kind> kinds, Kind whole)
    {
        var letters = whole;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is Kind.Left or Kind.Right) letters = kinds[i];
            var isAfter = i > 0 && kinds[i - 1] == Kind.Digit;
            var isBefore = i + 1 < kinds.Length && kinds[i + 1] == Kind.Digit;
            if (isAfter && isBefore && ".,:/".Contains(text[i]) || (isAfter || isBefore) && "%+-$€£#°".Contains(text[i]))
                kinds[i] = Kind.Digit;
            if (kinds[i] == Kind.Digit && letters == Kind.Left) kinds[i] = Kind.Left;
        }
    }

    private static Kind Side(Kind kind) => kind == Kind.Left ? Kind.Left : Kind.Right;

    private static Kind KindOf(char character, Kind before)
    {
        if (char.IsDigit(character)) return Kind.Digit;
        var category = char.GetUnicodeCategory(character);
        if (category is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark) return before;
        if (!char.IsLetter(character)) return Kind.Neutral;
        return character is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC'
            ? Kind.Right
            : Kind.Left;
    }
}
