namespace Skirmish.Publisher.Ads;

/// <summary>Shows the ads of an SDK.</summary>
public interface IAdsProvider
{
    Action? InterstitialClose { get; set; }

    /// <summary>The argument is true if the ad was watched to the end.</summary>
    Action<bool>? RewardedStateClose { get; set; }

    bool IsBannerEnable { get; set; }
    bool IsInterstitialEnable { get; set; }
    bool IsRewardedEnable { get; set; }

    bool ShowInterstitial(string placement);
    bool IsInterstitialAvailable(string placement);
    bool IsRewardedAvailable(string placement);
    void ShowRewardedVideo(string placement);
    void ShowBanner();
    void HideBanner();
}
