namespace Skirmish.Engine.Canvas.Text;

/// Where a line may end.
internal static class LineBreaks
{
    private const char Invisible = '\u200B';

    // What East Asian writing never begins a line with, and never ends one with.
    private const string NeverFirst = "、。，．！？：；）」』】》〉ーっゃゅょッャュョ!?,.:;)%", NeverLast = "（「『【《〈(";

    public static bool IsSpace(char character) =>
        character is ' ' or '\t' or '\n' or '\r' or '\u3000' or Invisible || character is >= '\u2000' and <= '\u200A' and not '\u2007';

    /// Whether a line may end before this character, where no space stands.
    public static bool IsAllowed(string text, int index)
    {
        char before = text[index - 1], after = text[index];
        if (before is '-' or '–') return index >= 2 && char.IsLetter(text[index - 2]) && char.IsLetter(after);
        // Thai, Lao and their like write no spaces; these vowels always begin a syllable.
        if (after is >= '\u0E40' and <= '\u0E44' or >= '\u0EC0' and <= '\u0EC4') return true;
        return (IsIdeograph(before) || IsIdeograph(after)) && !NeverFirst.Contains(after) && !NeverLast.Contains(before);
    }

    private static bool IsIdeograph(char character) =>
        character is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF01' and <= '\uFFEF';
}
