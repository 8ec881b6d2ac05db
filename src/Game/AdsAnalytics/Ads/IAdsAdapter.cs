namespace Skirmish.AdsAnalytics.Ads;

/// <summary>Awaitable access to an ad network.</summary>
public interface IAdsAdapter
{
    bool IsBannerEnable { get; set; }
    bool IsInterstitialEnable { get; set; }
    bool IsRewardedEnable { get; set; }

    /// <summary>Must run before the first ad is shown.</summary>
    Task Initialize();

    bool IsInterstitialAvailable(string placement);
    bool IsRewardedAvailable(string placement);

    /// <summary>Completes when the ad closes, or at once with false if no ad is shown.</summary>
    Task<bool> TryShowInterstitial(string placement);

    /// <summary>Completes with true if the ad was watched to the end.</summary>
    Task<bool> TryShowRewarded(string placement);

    void ShowBanner(string placement);
    void HideBanner();
}
