namespace Skirmish.Publisher;

public sealed class AppKeyDataProvider
{
    /// <summary>Always empty: the SDK does not expose its key. The configured one is <see cref="GameSettings.AppKey"/>.</summary>
    public string GetAppKey() => "";
}
