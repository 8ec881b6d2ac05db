namespace Skirmish.Publisher.Kit;

/// <summary>How the SDK starts.</summary>
public sealed class HalvorConfig
{
    /// <summary>The game's id in the publisher's services.</summary>
    public string appKey = "";

    /// <summary>Called after a remote configuration has arrived.</summary>
    public Action? remoteConfigUpdated;

    /// <summary>Replaces the device's language. By default the player's earlier choice, if any.</summary>
    public HalvorLanguage? overrideSystemLanguage = LocalizationTables.StoredOverride;

    public bool disableInterstitial;
}
