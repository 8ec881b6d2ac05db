namespace Skirmish.AdsAnalytics.Ads;

/// <summary>Forwards every operation to the next layer of the ads chain.</summary>
public abstract class AdsAdapterDecorator(IAdsAdapter next) : IAdsAdapter
{
    public bool IsBannerEnable { get => next.IsBannerEnable; set => next.IsBannerEnable = value; }
    public bool IsInterstitialEnable { get => next.IsInterstitialEnable; set => next.IsInterstitialEnable = value; }
    public bool IsRewardedEnable { get => next.IsRewardedEnable; set => next.IsRewardedEnable = value; }

    public Task Initialize() => next.Initialize();
    public bool IsInterstitialAvailable(string placement) => next.IsInterstitialAvailable(placement);
    public virtual bool IsRewardedAvailable(string placement) => next.IsRewardedAvailable(placement);
    public virtual Task<bool> TryShowInterstitial(string placement) => next.TryShowInterstitial(placement);
    public virtual Task<bool> TryShowRewarded(string placement) => next.TryShowRewarded(placement);
    public void ShowBanner(string placement) => next.ShowBanner(placement);
    public void HideBanner() => next.HideBanner();
}
