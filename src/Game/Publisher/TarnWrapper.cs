using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Kit;
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher;

/// Where the game finds what its publisher provides. There from the first moment, before any service is built.
public static class TarnWrapper
{
    private static readonly HostLocal<Managers> managers = new(() => new Managers());

    /// Turns true for good when the kit is ready.
    public static bool IsInitialized => Halvor.isInitialized;

    /// <summary>Equals <see cref="IsInitialized"/>, because the desktop SDK has no intermediate startup stages.</summary>
    public static bool IsAvailable => IsInitialized;

    public static IAdsManager AdsManager => managers.Value.Ads;
    public static IAnalyticsManager AnalyticsManager => managers.Value.Analytics;
    public static ILocalizationManager LocalizationManager => managers.Value.Localization;
    public static IConfigManager ConfigManager => managers.Value.Config;
    public static IGDPRManager GdprManager => managers.Value.Gdpr;
    public static IRateUsManager RateUsManager => managers.Value.RateUs;
    public static PurchasingManager PurchasingManager => managers.Value.Purchasing;
    public static InternetReachabilityManager InternetReachabilityManager => managers.Value.InternetReachability;
    public static Common Common => managers.Value.Common;

    /// Starts the kit, before the first scene is loaded.
    public static void Initialize()
    {
        if (!IsInitialized) Halvor.init();
    }

    private sealed class Managers
    {
        public readonly AdsManager Ads = new();
        public readonly AnalyticsManager Analytics = new();
        public readonly LocalizationManager Localization = new();
        public readonly ConfigManager Config = new();
        public readonly GDPRManager Gdpr = new();
        public readonly RateUsManager RateUs = new();
        public readonly PurchasingManager Purchasing = new();
        public readonly InternetReachabilityManager InternetReachability = new();
        public readonly Common Common = new();
    }
}
