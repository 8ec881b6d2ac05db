namespace Skirmish.Debug.Pages;

/// <summary>Rich text for the console's labels.</summary>
internal static class DeveloperConsoleStringExtensions
{
    public static string AsBold(this string text) => $"<b>{text}</b>";

    public static string AsColored(this string text, string color) => $"<color={color}>{text}</color>";

    public static string AsColoredResult(this bool isSuccess) =>
        (isSuccess ? "true" : "false").AsColored(isSuccess ? "green" : "red").AsBold();
}
