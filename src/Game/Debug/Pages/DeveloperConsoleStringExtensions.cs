using Skirmish.Framework.Values;

namespace Skirmish.Debug.Pages;

internal static class DeveloperConsoleStringExtensions
{
    /// <summary>Returns rich text in green or red.</summary>
    public static string AsColoredResult(this bool isSuccess) => (isSuccess ? "true".Green() : "false".Red()).Bold();
}
