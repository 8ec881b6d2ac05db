/*
 * Builds the same managers as ProviderHalvor, but over mock providers that are created together
 * with this object. The managers can therefore be used before Initialize, which does nothing but
 * raise OnInitialized.
 */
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

    public IGDPRManager GdprManager { get; set; } = new GDPRManager(new DGPRProviderMock());
    public IAdsManager AdsManager { get; set; } = new AdsManager(new AdsProviderMock(showAds));
    public IAnalyticsManager AnalyticsManager { get; set; } = new AnalyticsManager(new AnalyticsProviderMock());
    public IConfigManager ConfigManager { get; set; } = new ConfigManager(new ConfigProviderMock());
    public ILocalizationManager LocalizationManager { get; set; } = new LocalizationManager(new LocalizationProviderMock());
    public IRateUsManager RateUsManager { get; set; } = new RateUsManager(new RateUsProviderMock());
    public InternetReachabilityManager InternetReachabilityManager { get; set; } = new(new InternetReachabilityProviderMock());
    /// <summary>
    /// Takes no provider, so the premium flag goes through Halvor here too.
    /// </summary>
    public PurchasingManager PurchasingManager { get; set; } = new();
    public Common Common { get; set; } = new();

    /// <summary>
    /// Raises the event before it returns, so handlers must subscribe first, as
    /// TarnWrapper.Initialize does. A handler added afterwards hears nothing unless Initialize is
    /// called again.
    /// </summary>
    public void Initialize() => OnInitialized?.Invoke();
    public bool IsAvailable() => true;
}
