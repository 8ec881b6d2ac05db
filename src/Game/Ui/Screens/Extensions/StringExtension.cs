/*
 * Shrinks runs of spaces to one; tabs and line breaks stay.
 */
using System.Text.RegularExpressions;

namespace Skirmish.Ui.Screens.Extensions;

public static class StringExtension
{
    public static string RemoveMultipleSpaces(this string text) => Regex.Replace(text, " {2,}", " ");
}
