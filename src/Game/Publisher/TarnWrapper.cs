/*
 * Gives static access to one provider and the managers it owns. Initialize subscribes to the
 * provider's OnInitialized and then starts it; the event sets IsInitialized, possibly many frames
 * later. Two flags keep these stages apart: isStarted means that the start was requested,
 * isInitialized that the SDK is ready.
 */
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Languages;
using Skirmish.Publisher.Providers;

namespace Skirmish.Publisher;

/// <summary>Entry point to the publisher SDK's managers. They are usable before the container is built.</summary>
public static class TarnWrapper
{
    private static readonly HostLocal<IInitializerProvider> providers = new(() => new ProviderHalvor());
    private static readonly HostLocal<bool> isStarted = new(() => false), isInitialized = new(() => false);

    /// <summary>Whether the SDK is ready.</summary>
    public static bool IsInitialized
    {
        get => isInitialized.Value;
        set => isInitialized.Value = value;
    }

    /// <inheritdoc cref="IInitializerProvider.IsAvailable"/>
    public static bool IsAvailable => providers.Value.IsAvailable();

    public static IAdsManager AdsManager => providers.Value.AdsManager;
    public static IAnalyticsManager AnalyticsManager => providers.Value.AnalyticsManager;
    public static ILocalizationManager LocalizationManager => providers.Value.LocalizationManager;
    public static IConfigManager ConfigManager => providers.Value.ConfigManager;
    public static IGDPRManager GdprManager => providers.Value.GdprManager;
    public static IRateUsManager RateUsManager => providers.Value.RateUsManager;
    public static PurchasingManager PurchasingManager => providers.Value.PurchasingManager;
    public static InternetReachabilityManager InternetReachabilityManager => providers.Value.InternetReachabilityManager;
    public static Common Common => providers.Value.Common;

    /// <summary>Starts the SDK once. Call before the first scene loads.</summary>
    public static void Initialize()
    {
        // While the SDK is still starting, only isStarted stops a second call. IsInitialized has a
        // public setter, and setting it beforehand skips the start.
        if (IsInitialized || isStarted.Value) return;
        isStarted.Value = true;
        // Subscribe before starting: a provider may raise the event inside Initialize, and a
        // handler added later would miss it, leaving IsInitialized false.
        providers.Value.OnInitialized += () => IsInitialized = true;
        providers.Value.Initialize();
    }
}
