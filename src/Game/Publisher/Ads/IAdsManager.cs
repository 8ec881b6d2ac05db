namespace Skirmish.Publisher.Ads;

/// Shows advertisements at the places in the game that ask for them.
public interface IAdsManager
{
    event Action? OnInterstitialClose;

    /// Hears whether the advertisement was watched to its end.
    event Action<bool>? OnRewardedStateClose;

    /// Switching banners off hides the one that is there.
    bool IsBannerEnable { get; set; }
    bool IsInterstitialEnable { get; set; }

    /// While these are off, each counts as watched as soon as it is asked for.
    bool IsRewardedEnable { get; set; }

    void ShowBanner();
    void HideBanner();

    /// Whether there is one, whatever the switches say.
    bool IsInterstitialAvailable(string placement);
    bool IsRewardedAvailable(string placement);

    /// False if nothing is shown; otherwise its closing follows.
    bool ShowInterstitial(string placement);
    void ShowRewardedVideo(string placement);
}
