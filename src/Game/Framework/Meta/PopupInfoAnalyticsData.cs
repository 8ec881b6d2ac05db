namespace Skirmish.Framework.Meta;

/// <summary>
/// Analytics data of a popup shown to the player: its localized texts and the type of the screen that it belongs to.
/// </summary>
public sealed record PopupInfoAnalyticsData(string Type, string Header, string Body, Type? LayoutType)
{
    public const string NO_INTERNET = "no_internet";
}
