using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Kit;
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher;

/// <summary>Entry point to the publisher SDK's managers. They are usable before the container is built.</summary>
public static class TarnWrapper
{
    private static readonly HostLocal<Managers> managers = new(() => new Managers());

    public static bool IsInitialized => Halvor.isInitialized;

    /// <summary>True as soon as the SDK runs, even if it still waits for the remote configuration.</summary>
    public static bool IsAvailable => Halvor.initState > EInitState.Platform;

    public static IAdsManager AdsManager => managers.Value.Ads;
    public static IAnalyticsManager AnalyticsManager => managers.Value.Analytics;
    public static ILocalizationManager LocalizationManager => managers.Value.Localization;
    public static IConfigManager ConfigManager => managers.Value.Config;
    public static IGDPRManager GdprManager => managers.Value.Gdpr;
    public static IRateUsManager RateUsManager => managers.Value.RateUs;
    public static PurchasingManager PurchasingManager => managers.Value.Purchasing;
    public static InternetReachabilityManager InternetReachabilityManager => managers.Value.InternetReachability;
    public static Common Common => managers.Value.Common;

    /// <summary>Starts the SDK once. Call before the first scene loads.</summary>
    public static void Initialize()
    {
        if (Halvor.initState == EInitState.None) Halvor.init();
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
