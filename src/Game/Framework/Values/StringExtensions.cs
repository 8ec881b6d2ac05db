/*
 * Converts identifiers to readable words, numbers to Roman numerals and text to enum values, and
 * wraps text in rich-text tags. The colour helpers all end in the overload that takes a colour
 * code as text.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Skirmish.Framework.Values;

public static partial class StringExtensions
{
    /// <summary>
    /// Must stay in descending order, because ToRoman takes the largest value that fits first. The
    /// subtractive pairs such as 900 and 4 prevent runs like "IIII".
    /// </summary>
    private static readonly (int Value, string Symbol)[] romanNumerals =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"),
        (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>"level_win-screen" becomes "LevelWinScreen".</summary>
    public static string ToCamelCase(this string message) =>
        CultureInfo.InvariantCulture.TextInfo.ToTitleCase(message.Replace('-', ' ').Replace('_', ' ')).Replace(" ", "");

    /// <summary>"camelCaseString" becomes "Camel Case String", "HTMLParser" becomes "HTML Parser".</summary>
    [return: NotNullIfNotNull(nameof(camelCaseString))]
    public static string? SplitCamelCase(this string? camelCaseString)
    {
        if (string.IsNullOrEmpty(camelCaseString)) return camelCaseString;
        // The inner pass splits an acronym from the word after it, "HTMLParser" to "HTML Parser".
        // The outer pass splits wherever a lowercase letter meets a character that is not one, so
        // digits separate too: "level2" becomes "level 2".
        var words = BeforeWord().Replace(BeforeLastCapital().Replace(camelCaseString, "$1 $2"), "$1 $2");
        return char.ToUpperInvariant(words[0]) + words[1..];
    }

    /// <summary>
    /// Throws if the text matches no member, though numeric text is accepted even when no member
    /// has that value.
    /// </summary>
    public static T AsEnum<T>(this string source, bool ignoreCase = false) where T : struct, Enum =>
        Enum.Parse<T>(source, ignoreCase);

    /// <summary>Returns an empty string for zero and negative numbers.</summary>
    public static string ToRoman(this int i)
    {
        var text = new StringBuilder();
        // For 1994 this appends M, CM, XC and IV, leaving 0.
        foreach (var (value, symbol) in romanNumerals)
            for (; i >= value; i -= value) text.Append(symbol);
        return text.ToString();
    }

    /// <summary>
    /// The member's name goes into the tag as it is, so renaming a member of Colors changes the
    /// markup.
    /// </summary>
    public static string Colored(this string message, Colors color) => message.Colored(color.ToString());
    /// <summary>
    /// Alpha is lost, since ToHex writes only red, green and blue.
    /// </summary>
    public static string Colored(this string message, Color color) => message.Colored(color.ToHex());
    public static string Colored(this string message, string colorCode) => $"<color={colorCode}>{message}</color>";
    public static string Sized(this string message, int size) => $"<size={size}>{message}</size>";
    public static string Underlined(this string message) => $"<u>{message}</u>";
    public static string Bold(this string message) => $"<b>{message}</b>";
    public static string Italics(this string message) => $"<i>{message}</i>";
    public static string Red(this string message) => message.Colored(Colors.red);
    public static string Green(this string message) => message.Colored(Colors.green);
    public static string Yellow(this string message) => message.Colored(Colors.yellow);
    public static string Blue(this string message) => message.Colored(Colors.blue);

    [GeneratedRegex(@"(\P{Ll})(\P{Ll}\p{Ll})")]
    private static partial Regex BeforeLastCapital();

    [GeneratedRegex(@"(\p{Ll})(\P{Ll})")]
    private static partial Regex BeforeWord();
}
