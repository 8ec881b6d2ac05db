namespace Skirmish.AdsAnalytics.Features;

/// <summary>Event names shared by the race, front-line supplies, progressive offers and shops.</summary>
internal static class InGameEventNames
{
    public const string Available = "event_is_available";
    public const string Started = "event_started";
    public const string ScreenOpen = "event_screen_open";
    public const string Milestone = "event_milestone";
    public const string Result = "event_result";
}
