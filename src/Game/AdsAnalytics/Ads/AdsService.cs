using Skirmish.Framework;

namespace Skirmish.AdsAnalytics.Ads;

public sealed class AdsService(IAdsAdapter adsAdapter) : AdsAdapterDecorator(adsAdapter), IAdsService
{
    public event Action<string>? OnInterstitialRequested, OnRewardedRequested;
    public event Action<string, bool>? OnInterstitialResult, OnRewardedResult;

    public bool IsInterstitialInProgress { get; private set; }
    public bool IsRewardedInProgress { get; private set; }

    public void SetAdsEnabled(bool state)
    {
        IsBannerEnable = state;
        IsInterstitialEnable = state;
        if (!state) HideBanner();
    }

    public override async Task<bool> TryShowInterstitial(string placement)
    {
        var result = await Show(placement, base.TryShowInterstitial, OnInterstitialRequested,
            on => IsInterstitialInProgress = on);
        OnInterstitialResult.InvokeIsolated(placement, result);
        return result;
    }

    public override async Task<bool> TryShowRewarded(string placement)
    {
        var result = await Show(placement, base.TryShowRewarded, OnRewardedRequested, on => IsRewardedInProgress = on);
        OnRewardedResult.InvokeIsolated(placement, result);
        return result;
    }

    private static async Task<bool> Show(
        string placement, Func<string, Task<bool>> show, Action<string>? requested, Action<bool> setInProgress)
    {
        setInProgress(true);
        try
        {
            requested.InvokeIsolated(placement);
            return await show(placement);
        }
        finally { setInProgress(false); }
    }
}
