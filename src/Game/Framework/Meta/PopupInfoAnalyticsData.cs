namespace Skirmish.Framework.Meta;

/// A message that was shown to the player, in the player's language, and the class of the screen that it belongs to.
public sealed record PopupInfoAnalyticsData(string Type, string Header, string Body, Type? LayoutType)
{
    public const string NO_INTERNET = "no_internet";
}
