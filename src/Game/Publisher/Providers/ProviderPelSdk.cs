using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher.Providers;

/// <summary>
/// The place for a second SDK. The game does not contain it, so it never becomes available and has no managers.
/// </summary>
public sealed class ProviderPelSdk : IInitializerProvider
{
    public event Action? OnInitialized
    {
        add { }
        remove { }
    }

    public IAdsManager AdsManager { get; set; } = null!;
    public IAnalyticsManager AnalyticsManager { get; set; } = null!;
    public IConfigManager ConfigManager { get; set; } = null!;
    public ILocalizationManager LocalizationManager { get; set; } = null!;
    public IGDPRManager GdprManager { get; set; } = null!;
    public IRateUsManager RateUsManager { get; set; } = null!;
    public Common Common { get; set; } = null!;
    public InternetReachabilityManager InternetReachabilityManager { get; set; } = null!;
    public PurchasingManager PurchasingManager { get; set; } = null!;

    public void Initialize() { }
    public bool IsAvailable() => false;
}
