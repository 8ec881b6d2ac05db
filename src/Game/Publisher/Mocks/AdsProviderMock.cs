/*
 * Runs interstitial and rewarded ads through one Show method, which records the time and reports
 * the end through the matching close callback. That time is shared, so a rewarded ad also delays
 * the next interstitial. The view with the placeholders is created on first use, which happens
 * only with showAds.
 */
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Mocks;

/// <summary>Draws placeholder ads. Without <paramref name="showAds"/>, every ad closes at once as watched.</summary>
public sealed class AdsProviderMock(bool showAds) : IAdsProvider
{
    /// <summary>
    /// Negative infinity makes the elapsed time infinite, so the first interstitial need not wait.
    /// </summary>
    private double lastAdTime = double.NegativeInfinity;

    public Action? InterstitialClose { get; set; }
    public Action<bool>? RewardedStateClose { get; set; }

    public bool IsBannerEnable { get; set; } = true;
    public bool IsInterstitialEnable { get; set; } = true;
    public bool IsRewardedEnable { get; set; } = true;

    private MockAds View => field ??= MockAds.Create();

    public bool ShowInterstitial(string placement)
    {
        // A refused interstitial returns false without calling InterstitialClose, so a caller must
        // not wait for the callback then.
        if (!IsInterstitialAvailable(placement)) return false;
        Show(hasReward: false, _ => InterstitialClose?.Invoke());
        return true;
    }

    public bool IsInterstitialAvailable(string placement) =>
        !Halvor.isPremium && RealTime.Now - lastAdTime >= ProviderMock.DelayBetweenAds;

    public bool IsRewardedAvailable(string placement) => true;

    public void ShowRewardedVideo(string placement) =>
        Show(hasReward: true, isComplete => RewardedStateClose?.Invoke(isComplete));

    /// <summary>Shows the banner once the game has asked for a rating, unless the player has bought ad removal.</summary>
    public void ShowBanner()
    {
        if (showAds && RateUsProviderMock.IsRequested && !Halvor.isPremium) View.banner.Object.SetActive(true);
    }

    public void HideBanner()
    {
        // The check also keeps View from being created just to hide a banner.
        if (showAds) View.banner.Object.SetActive(false);
    }

    private void Show(bool hasReward, Action<bool> onClosed)
    {
        lastAdTime = RealTime.Now;
        // Without showAds the callback runs before the Show methods return, so handlers must be
        // set before the call.
        if (showAds) View.Show(hasReward, onClosed);
        else onClosed(true);
    }
}
