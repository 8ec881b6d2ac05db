using Newtonsoft.Json;
using Skirmish.Engine.Device;
using Skirmish.Framework.Tools;
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher.Kit;

/// The publisher's kit as the desktop has it: what a phone's kit fetches and sends comes from the game's content and
/// stays on this machine. Its calls bear the kit's own names.
public static class Halvor
{
    private const string PremiumKey = "halvor.premium", ConsentKey = "halvor.consent", VersionKey = "halvor.config_version";

    private static readonly HostLocal<TarnWrapperGameConfig?> config = new(() => null);
    private static readonly HostLocal<TextTables> texts = new(() => new TextTables());

    private static Preferences Kept => Host.Current.Preferences;

    public static bool isInitialized => config.Value != null;
    public static TarnWrapperGameConfig gameConfig => config.Value ?? new TarnWrapperGameConfig();
    public static RuntimeInfo runtimeInfo { get; } = new();

    /// Reads the configuration. The kit is ready when this returns, whatever state the content is in.
    public static void init()
    {
        if (isInitialized) Host.Current.Log.Error("Halvor Initialize method has already been called.");
        else config.Value = ConfigFiles.Read(SelectedConfigVersion());
    }

    /// <summary>The configuration versions to choose from; empty unless this is a debug user.</summary>
    public static string[] GetConfigVersions() => IsDebugUser() ? [.. ConfigFiles.Versions] : [];

    /// <summary>Reloads the configuration. The choice persists across runs.</summary>
    public static void ChangeConfigVersion(string version)
    {
        Kept.SetText(VersionKey, version);
        if (isInitialized) config.Value = ConfigFiles.Read(SelectedConfigVersion());
    }

    public static bool IsDebugUser() => GameSettings.Current.IsDebugUser;

    /// Whether the player has paid for a game without advertisements.
    public static bool isPremium => Kept.GetInteger(PremiumKey) == 1;
    public static void enablePremium() => Kept.SetInteger(PremiumKey, 1);
    public static void disablePremium() => Kept.SetInteger(PremiumKey, 0);

    // A desktop window has no strip to spare for a banner.
    public static void showBanner() { }
    public static void hideBanner() { }

    public static bool isInterstitialAvailable(string place) => !isPremium;
    public static bool isRewardedAvailable(string place) => true;

    /// False if nothing is shown; otherwise the callback follows, maybe at once.
    public static bool showInterstitial(string place, Action onCloseCallback)
    {
        if (!isInterstitialAvailable(place)) return false;
        AdCard.Show(hasReward: false, _ => onCloseCallback());
        return true;
    }

    /// The callback hears whether the player stayed to the end.
    public static void showRewarded(string place, Action<bool> onCloseCallback) => AdCard.Show(hasReward: true, onCloseCallback);

    /// Whether players here are asked before anything about them is sent.
    public static bool isGdprApplicable() => true;
    public static bool GetGdprStatus() => Kept.GetInteger(ConsentKey, 1) == 1;
    public static void revokeGdprConsent() => Kept.SetInteger(ConsentKey, 0);
    public static void grantGdprConsent() => Kept.SetInteger(ConsentKey, 1);
    public static string GetPrivacyPolicyLink() => GameSettings.Current.PrivacyPolicyUrl;

    public static void OpenSupportPage() => Host.Current.DeviceInfo.Open(GameSettings.Current.SupportUrl);

    /// In megabytes.
    public static int GetTotalMemory() => (int)Host.Current.DeviceInfo.MemoryMegabytes;

    public static int GetFreeMemory()
    {
        var memory = GC.GetGCMemoryInfo();
        return (int)((memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes) >> 20);
    }

    // There is no store on a desktop that could ask for a rating by itself.
    public static bool showRateAppPopup() => false;
    public static bool showCustomRateAppPopup(int rate) => false;

    public static SystemLanguage getCurrentLanguage() => texts.Value.Language;
    public static void overrideSystemLanguage(SystemLanguage language) => texts.Value.Override(language);

    public static string getLocalizedString(string key, params ReadOnlySpan<string?> values)
    {
        var text = texts.Value.Find(key);
        for (var i = 0; i < values.Length; i++)
            if (values[i] != null) text = text.Replace($"{{{i + 1}}}", values[i]);
        return text;
    }

    /// Notes what happens in the game, a line of JSON each, if the settings want it and the player does not mind.
    public static void track(string call, object? values = null)
    {
        if (!GameSettings.Current.TrackEvents || !GetGdprStatus() || Host.Current.Options.UserFolder is not { } folder) return;
        var line = JsonConvert.SerializeObject(new { time = DateTimeOffset.Now, call, values });
        try
        {
            Directory.CreateDirectory(folder);
            File.AppendAllText(Path.Combine(folder, "events.jsonl"), line + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            DebugTools.LogWarningPool($"Events are not noted: {error.Message}");
        }
    }

    private static string SelectedConfigVersion() =>
        GetConfigVersions().FirstOrDefault(version => version == Kept.GetText(VersionKey)) ?? ConfigFiles.DefaultVersion;
}
