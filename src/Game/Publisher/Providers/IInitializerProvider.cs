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

    IAdsManager AdsManager { get; }
    IAnalyticsManager AnalyticsManager { get; }
    IConfigManager ConfigManager { get; }
    ILocalizationManager LocalizationManager { get; }
    IGDPRManager GdprManager { get; }
    IRateUsManager RateUsManager { get; }
    Common Common { get; }
    InternetReachabilityManager InternetReachabilityManager { get; }
    PurchasingManager PurchasingManager { get; }
}
