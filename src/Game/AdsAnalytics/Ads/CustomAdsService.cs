using Skirmish.Economy.Subscriptions;
using Skirmish.Framework;

namespace Skirmish.AdsAnalytics.Ads;

/// <summary>
/// The game's ads service. For a VIP, every rewarded ad is available and counts as watched without being shown.
/// </summary>
public sealed class CustomAdsService(IAdsService adsService, ISubscriptionService subscriptionService)
    : AdsAdapterDecorator(adsService), IAdsService
{
    /// <summary>Raised instead of the request and result events when an ad is skipped.</summary>
    public event Action<string>? OnRewardSkipped;

    public event Action<string>? OnInterstitialRequested
    {
        add => adsService.OnInterstitialRequested += value;
        remove => adsService.OnInterstitialRequested -= value;
    }

    public event Action<string, bool>? OnInterstitialResult
    {
        add => adsService.OnInterstitialResult += value;
        remove => adsService.OnInterstitialResult -= value;
    }

    public event Action<string>? OnRewardedRequested
    {
        add => adsService.OnRewardedRequested += value;
        remove => adsService.OnRewardedRequested -= value;
    }

    public event Action<string, bool>? OnRewardedResult
    {
        add => adsService.OnRewardedResult += value;
        remove => adsService.OnRewardedResult -= value;
    }

    public bool IsInterstitialInProgress => adsService.IsInterstitialInProgress;
    public bool IsRewardedInProgress => adsService.IsRewardedInProgress;

    private bool IsVip => subscriptionService.HasVip();

    public void SetAdsEnabled(bool state) => adsService.SetAdsEnabled(state);

    public override bool IsRewardedAvailable(string placement) => IsVip || base.IsRewardedAvailable(placement);

    public override Task<bool> TryShowRewarded(string placement)
    {
        if (!IsVip) return base.TryShowRewarded(placement);
        OnRewardSkipped.InvokeIsolated(placement);
        return Task.FromResult(true);
    }
}
