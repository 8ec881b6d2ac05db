using Skirmish.Framework.Values;

namespace Skirmish.Debug.Pages;

/// <summary>Rich text for the labels of the developer console.</summary>
internal static class DeveloperConsoleStringExtensions
{
    public static string AsBold(this string text) => text.Bold();
    public static string AsColored(this string text, string color) => text.Colored(color);
    public static string AsColoredResult(this bool isSuccess) => (isSuccess ? "true".Green() : "false".Red()).Bold();
}
