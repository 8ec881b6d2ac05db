using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Kit;
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher.Providers;

public sealed class ProviderHalvor : IInitializerProvider
{
    public event Action? OnInitialized;

    public IGDPRManager GdprManager { get; } = new GDPRManager(new GDPRProviderHalvor());
    public IAdsManager AdsManager { get; } = new AdsManager(new AdsProviderHalvor());
    public IAnalyticsManager AnalyticsManager { get; } = new AnalyticsManager(new AnalyticsProviderHalvor());
    public IConfigManager ConfigManager { get; } = new ConfigManager(new ConfigControllerHalvor());
    public ILocalizationManager LocalizationManager { get; } = new LocalizationManager(new LocalizationControllerHalvor());
    public IRateUsManager RateUsManager { get; } = new RateUsManager(new RateUsProviderHalvor());
    public InternetReachabilityManager InternetReachabilityManager { get; } = new(new InternetReachabilityHalvor());
    public PurchasingManager PurchasingManager { get; } = new();
    public Common Common { get; } = new();

    public void Initialize()
    {
        HalvorApp.init();
        CheckIsHalvorInit().Forget();
    }

    public bool IsAvailable() => HvManager.Instance.InitState > EInitState.Platform;

    private async Task CheckIsHalvorInit()
    {
        if (!Halvor.isInitialized) await Frames.Until(() => Halvor.isInitialized);
        OnInitialized?.Invoke();
    }
}
