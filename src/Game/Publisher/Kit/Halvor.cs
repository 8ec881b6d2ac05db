using Newtonsoft.Json;
using Skirmish.Engine.Device;
using Skirmish.Framework.Tools;
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher.Kit;

/// <summary>
/// Desktop implementation of the publisher SDK. Configuration and texts come from the content folder, and analytics stay on this
/// machine. Member names follow the SDK's API.
/// </summary>
public static class Halvor
{
    private const string PremiumKey = "halvor.premium", ConsentKey = "halvor.consent", VersionKey = "halvor.config_version";

    private static readonly HostLocal<EInitState> state = new(() => EInitState.None);
    private static readonly HostLocal<TarnWrapperGameConfig?> config = new(() => null);
    private static readonly HostLocal<RemoteConfig?> remote = new(() => null);
    private static readonly HostLocal<string[]> remoteVersions = new(() => []);
    private static readonly HostLocal<LocalizationTables> texts = new(() => new LocalizationTables());

    // Real time at which the last ad closed. The start of the game counts as one.
    private static readonly HostLocal<double> lastAdTime = new(() => 0);

    private static Preferences Preferences => Host.Current.Preferences;

    public static EInitState initState => state.Value;
    public static bool isInitialized => initState == EInitState.Done;
    public static TarnWrapperGameConfig gameConfig => config.Value ?? new TarnWrapperGameConfig();

    /// <summary>Null unless the configuration service has answered.</summary>
    public static RemoteConfig? remoteConfig => remote.Value;
    public static RuntimeInfo runtimeInfo { get; } = new();

    /// <summary>
    /// Loads the configuration from the content folder, and then the remote one if a service is configured. Invalid content is
    /// logged and does not prevent initialization.
    /// </summary>
    public static void init()
    {
        if (initState == EInitState.None) Start().Forget();
        else Host.Current.Log.Error("Halvor Initialize method has already been called.");
    }

    /// <summary>The configuration versions to choose from; empty unless this is a debug user.</summary>
    public static string[] GetConfigVersions() => IsDebugUser() ? [.. ConfigFiles.Versions, .. remoteVersions.Value] : [];

    public static string SelectedConfigVersion() =>
        GetConfigVersions().FirstOrDefault(version => version == Preferences.GetString(VersionKey)) ?? ConfigFiles.DefaultVersion;

    /// <summary>Reloads the configuration, a remote version in the background. The choice persists across runs.</summary>
    public static void ChangeConfigVersion(string version)
    {
        Preferences.SetString(VersionKey, version);
        if (remoteVersions.Value.Contains(version)) ChangeRemoteVersion(version).Forget();
        else if (isInitialized) LoadConfig();
    }

    public static bool IsDebugUser() => GameSettings.Current.IsDebugUser;

    /// <summary>Whether the player has bought ad removal.</summary>
    public static bool isPremium => Preferences.GetInteger(PremiumKey) == 1;
    public static void enablePremium() => Preferences.SetInteger(PremiumKey, 1);
    public static void disablePremium() => Preferences.SetInteger(PremiumKey, 0);

    // The desktop build shows no banners.
    public static void showBanner() { }
    public static void hideBanner() { }

    public static bool isInterstitialAvailable(string place) =>
        !isPremium && RealTime.Now - lastAdTime.Value >= GameSettings.Current.InterstitialIntervalSeconds;

    public static bool isRewardedAvailable(string place) => true;

    /// <summary>Returns false if no ad is shown; otherwise the callback runs, possibly before this returns.</summary>
    public static bool showInterstitial(string place, Action onCloseCallback)
    {
        if (!isInterstitialAvailable(place)) return false;
        ShowAd(hasReward: false, _ => onCloseCallback());
        return true;
    }

    /// <summary>The callback receives true if the ad was watched to the end.</summary>
    public static void showRewarded(string place, Action<bool> onCloseCallback) => ShowAd(hasReward: true, onCloseCallback);

    public static bool isGdprApplicable() => true;
    public static bool GetGdprStatus() => Preferences.GetInteger(ConsentKey, 1) == 1;
    public static void revokeGdprConsent() => Preferences.SetInteger(ConsentKey, 0);
    public static void grantGdprConsent() => Preferences.SetInteger(ConsentKey, 1);
    public static string GetPrivacyPolicyLink() => GameSettings.Current.PrivacyPolicyUrl;

    public static void OpenSupportPage() => Host.Current.DeviceInfo.Open(GameSettings.Current.SupportUrl);

    /// <summary>In megabytes.</summary>
    public static int GetTotalMemory() => (int)Host.Current.DeviceInfo.MemoryMegabytes;

    public static int GetFreeMemory()
    {
        var memory = GC.GetGCMemoryInfo();
        return (int)((memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes) >> 20);
    }

    // Desktop platforms have no native rating prompt.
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

    /// <summary>Appends one JSON line to events.jsonl if tracking is enabled and the player consents.</summary>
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
            DebugTools.LogWarningPool($"Analytics events cannot be written: {error.Message}");
        }
    }

    private static async Task Start()
    {
        state.Value = EInitState.Platform;
        LoadConfig();
        if (ConfigService.IsConfigured)
        {
            state.Value = EInitState.RemoteConfig;
            await LoadRemoteConfig();
            if (IsDebugUser()) remoteVersions.Value = await ConfigService.DownloadVersionList();
        }
        state.Value = EInitState.Done;
    }

    private static async Task ChangeRemoteVersion(string version)
    {
        await ConfigService.ChangeConfigVersion(version);
        await LoadRemoteConfig();
    }

    private static async Task LoadRemoteConfig()
    {
        remote.Value = await ConfigService.DownloadConfig() ?? remote.Value;
        LoadConfig();
    }

    private static void LoadConfig() => config.Value = ConfigFiles.Read(SelectedConfigVersion(), remote.Value);

    private static void ShowAd(bool hasReward, Action<bool> onClosed) => AdCard.Show(hasReward, isComplete =>
    {
        lastAdTime.Value = RealTime.Now;
        onClosed(isComplete);
    });
}
