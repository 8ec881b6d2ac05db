namespace Skirmish.Engine.Canvas.Text;

internal static class LineBreaks
{
    private const char ZeroWidthSpace = '\u200B';

    // In Chinese and Japanese, these characters must not start a line, or must not end one.
    private const string NoLineStart = "、。，．！？：；）」』】》〉ーっゃゅょッャュョ!?,.:;)%", NoLineEnd = "（「『【《〈(";

    public static bool IsSpace(char character) =>
        character is ' ' or '\t' or '\n' or '\r' or '\u3000' or ZeroWidthSpace
        || character is >= '\u2000' and <= '\u200A' and not '\u2007';

    /// <summary>Whether a line may break before this index even though there is no space.</summary>
    public static bool IsAllowed(string text, int index)
    {
        char before = text[index - 1], after = text[index];
        if (before is '-' or '–') return index >= 2 && char.IsLetter(text[index - 2]) && char.IsLetter(after);
        // Thai and Lao have no spaces between words; these vowels always start a syllable.
        if (after is >= '\u0E40' and <= '\u0E44' or >= '\u0EC0' and <= '\u0EC4') return true;
        return (IsIdeograph(before) || IsIdeograph(after)) && !NoLineStart.Contains(after) && !NoLineEnd.Contains(before);
    }

    private static bool IsIdeograph(char character) =>
        character is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF01' and <= '\uFFEF';
}
