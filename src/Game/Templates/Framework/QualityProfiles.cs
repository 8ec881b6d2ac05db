namespace Skirmish.Templates.Framework;

/// <summary>The quality profiles that the configuration can select.</summary>
internal static class QualityProfiles
{
    [Asset("Quality/Low")]
    private static Quality Low() => Quality.Low;

    [Asset("Quality/Medium")]
    private static Quality Medium() => Quality.Medium;

    [Asset("Quality/High")]
    private static Quality High() => Quality.High;
}
