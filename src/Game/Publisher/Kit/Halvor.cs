using Skirmish.Engine.Device;
using Skirmish.Publisher.Tools;

namespace Skirmish.Publisher.Kit;

/// <summary>
/// Desktop implementation of the publisher SDK. Configuration and texts come from the content folder, and analytics stay on this
/// machine. Member names follow the SDK's API.
/// </summary>
public static partial class Halvor
{
    private const string PremiumKey = "halvor.premium", ConsentKey = "halvor.consent";

    private static readonly HostLocal<LocalizationTables> texts = new(() => new LocalizationTables());

    private static Preferences Preferences => Host.Current.Preferences;

    public static bool isInitialized => HvManager.Instance.InitState == EInitState.Done;
    public static HalvorGameConfig gameConfig => HvManager.Instance.GameConfig;

    /// <summary>Null unless the configuration service has answered, now or at an earlier start.</summary>
    public static RemoteConfig? remoteConfig => HvManager.Instance.RemoteConfig;
    public static RuntimeInfo runtimeInfo { get; } = new();

    /// <summary>
    /// Loads the configuration from the content folder, and then the remote one if a service is configured. Invalid content is
    /// logged and does not prevent initialization.
    /// </summary>
    public static void init(HalvorConfig config) => HvManager.Instance.Initialize(config);

    public static string SelectedConfigVersion() => HvManager.Instance.DebugService.SelectedVersion;
    public static bool IsDebugUser() => GameSettings.Current.IsDebugUser;

    /// <summary>Whether the player has bought ad removal.</summary>
    public static bool isPremium => Preferences.GetInteger(PremiumKey) == 1;
    public static void enablePremium() => Preferences.SetInteger(PremiumKey, 1);
    public static void disablePremium() => Preferences.SetInteger(PremiumKey, 0);

    /// <summary>Without a record of the player's actions, there is nothing to consent to.</summary>
    public static bool? isGdprApplicable() => GameSettings.Current.TrackEvents;
    public static bool GetGdprStatus() => Preferences.GetInteger(ConsentKey, 1) == 1;
    public static void revokeGdprConsent() => Preferences.SetInteger(ConsentKey, 0);
    public static void grantGdprConsent() => Preferences.SetInteger(ConsentKey, 1);
    public static string GetPrivacyPolicyLink() => GameSettings.Current.PrivacyPolicyUrl;

    /// <summary>Returns the URL of the opened page, with the extra text as a query.</summary>
    public static string OpenSupportPage(string extra)
    {
        var address = GameSettings.Current.SupportUrl;
        if (extra.Length > 0) address += $"?extra={Uri.EscapeDataString(extra)}";
        Host.Current.DeviceInfo.Open(address);
        return address;
    }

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

    public static HalvorLanguage getCurrentLanguage() => texts.Value.Language.ToHalvorLanguage() ?? HalvorLanguage.Unknown;

    /// <summary>Returns whether there are texts in this language.</summary>
    public static bool overrideSystemLanguage(HalvorLanguage language) => texts.Value.Override(language.ToSystemLanguage());

    public static string getLocalizedString(
        string key, string? val1 = null, string? val2 = null, string? val3 = null, string? val4 = null, string? val5 = null) =>
        texts.Value.Find(key).FillPlaceholders(val1, val2, val3, val4, val5);
}
