namespace Skirmish.Publisher.Ads;

/// <summary>Shows banner, interstitial and rewarded ads by placement id.</summary>
public interface IAdsManager
{
    event Action? OnInterstitialClose;

    /// <summary>The argument is true if the ad was watched to the end.</summary>
    event Action<bool>? OnRewardedStateClose;

    /// <summary>Setting this to false also hides the current banner.</summary>
    bool IsBannerEnable { get; set; }
    bool IsInterstitialEnable { get; set; }

    /// <summary>While false, a requested rewarded ad immediately counts as watched.</summary>
    bool IsRewardedEnable { get; set; }

    void ShowBanner();
    void HideBanner();

    /// <summary>Ignores <see cref="IsInterstitialEnable"/>.</summary>
    bool IsInterstitialAvailable(string placement);
    bool IsRewardedAvailable(string placement);

    /// <summary>Returns false if no ad is shown; otherwise <see cref="OnInterstitialClose"/> follows.</summary>
    bool ShowInterstitial(string placement);
    void ShowRewardedVideo(string placement);
}
