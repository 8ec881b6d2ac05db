/*
 * Runs the game on the Halvor SDK. The managers exist as soon as this object does, but the SDK
 * starts only in Initialize, which leaves CheckIsHalvorInit polling in the background until it can
 * raise OnInitialized.
 */
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Kit;
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher.Providers;

public sealed class ProviderHalvor : IInitializerProvider
{
    public event Action? OnInitialized;

    public IGDPRManager GdprManager { get; set; } = new GDPRManager(new GDPRProviderHalvor());
    public IAdsManager AdsManager { get; set; } = new AdsManager(new AdsProviderHalvor());
    public IAnalyticsManager AnalyticsManager { get; set; } = new AnalyticsManager(new AnalyticsProviderHalvor());
    public IConfigManager ConfigManager { get; set; } = new ConfigManager(new ConfigControllerHalvor());
    public ILocalizationManager LocalizationManager { get; set; } = new LocalizationManager(new LocalizationControllerHalvor());
    public IRateUsManager RateUsManager { get; set; } = new RateUsManager(new RateUsProviderHalvor());
    public InternetReachabilityManager InternetReachabilityManager { get; set; } = new(new InternetReachabilityHalvor());
    public PurchasingManager PurchasingManager { get; set; } = new();
    public Common Common { get; set; } = new();

    public void Initialize()
    {
        HalvorApp.init();
        // The method runs synchronously up to its first await, so if the SDK is ready by now, the
        // event is raised before Initialize returns.
        CheckIsHalvorInit().Forget();
    }

    /// <summary>
    /// Relies on the order of the enum's values: each state after Platform counts as available.
    /// </summary>
    public bool IsAvailable() => HvManager.Instance.InitState > EInitState.Platform;

    private async Task CheckIsHalvorInit()
    {
        if (!Halvor.isInitialized) await Frames.Until(() => Halvor.isInitialized);
        OnInitialized?.Invoke();
    }
}
