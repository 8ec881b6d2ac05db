using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Languages;
using Skirmish.Publisher.Providers;

namespace Skirmish.Publisher.Mocks;

/// <summary>Replaces the publisher SDK, and is ready at once.</summary>
public sealed class ProviderMock(bool showAds = false) : IInitializerProvider
{
    /// <summary>Seconds from one ad to the next interstitial.</summary>
    public const float DelayBetweenAds = 30;

    public event Action? OnInitialized;

    public IGDPRManager GdprManager { get; } = new GDPRManager(new DGPRProviderMock());
    public IAdsManager AdsManager { get; } = new AdsManager(new AdsProviderMock(showAds));
    public IAnalyticsManager AnalyticsManager { get; } = new AnalyticsManager(AnalyticsProviderMock.Create());
    public IConfigManager ConfigManager { get; } = new ConfigManager(new ConfigProviderMock());
    public ILocalizationManager LocalizationManager { get; } = new LocalizationManager(new LocalizationProviderMock());
    public IRateUsManager RateUsManager { get; } = new RateUsManager(new RateUsProviderMock());
    public InternetReachabilityManager InternetReachabilityManager { get; } = new(new InternetReachabilityHalvor());
    public PurchasingManager PurchasingManager { get; } = new();
    public Common Common { get; } = new();

    public void Initialize() => OnInitialized?.Invoke();
    public bool IsAvailable() => true;
}
