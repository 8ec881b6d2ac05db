namespace Skirmish.AdsAnalytics.Ads;

/// <summary>
/// Shows ads by placement and reports each request and result. Event arguments are the placement and the result.
/// </summary>
public interface IAdsService : IAdsAdapter
{
    event Action<string>? OnInterstitialRequested;
    event Action<string, bool>? OnInterstitialResult;
    event Action<string>? OnRewardedRequested;
    event Action<string, bool>? OnRewardedResult;

    bool IsInterstitialInProgress { get; }
    bool IsRewardedInProgress { get; }

    /// <summary>Switches banners and interstitials. Rewarded ads are not affected.</summary>
    void SetAdsEnabled(bool state);
}
