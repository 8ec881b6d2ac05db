using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher.Providers;

/// <summary>Starts an SDK and creates the managers that use it.</summary>
public interface IInitializerProvider
{
    /// <summary>Raised once, when the SDK is ready.</summary>
    event Action? OnInitialized;

    void Initialize();

    /// <summary>True as soon as the SDK runs, even if it still waits for the remote configuration.</summary>
    bool IsAvailable();

    IAdsManager AdsManager { get; set; }
    IAnalyticsManager AnalyticsManager { get; set; }
    IConfigManager ConfigManager { get; set; }
    ILocalizationManager LocalizationManager { get; set; }
    IGDPRManager GdprManager { get; set; }
    IRateUsManager RateUsManager { get; set; }
    Common Common { get; set; }
    InternetReachabilityManager InternetReachabilityManager { get; set; }
    PurchasingManager PurchasingManager { get; set; }
}
