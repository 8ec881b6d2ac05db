namespace Skirmish.Templates.Framework;

/// The quality profiles that the configuration can choose from.
internal static class Qualities
{
    [Asset("Quality/Low")]
    private static Quality Low() => Quality.Low;

    [Asset("Quality/Medium")]
    private static Quality Medium() => Quality.Medium;

    [Asset("Quality/High")]
    private static Quality High() => Quality.High;
}
