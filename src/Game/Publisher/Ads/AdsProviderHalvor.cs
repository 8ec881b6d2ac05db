/*
 * Forwards ad requests to the Halvor SDK and its results to the two close callbacks.
 */
using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Ads;

public sealed class AdsProviderHalvor : IAdsProvider
{
    public Action? InterstitialClose { get; set; }
    public Action<bool>? RewardedStateClose { get; set; }

    /// <summary>
    /// These flags are only stored here. The show methods don't check them, so the caller must, as
    /// AdsManager does.
    /// </summary>
    public bool IsBannerEnable { get; set; } = true;
    public bool IsInterstitialEnable { get; set; } = true;
    public bool IsRewardedEnable { get; set; } = true;

    /// <summary>
    /// The callback property is read at closing time, and a missing one is ignored.
    /// </summary>
    public bool ShowInterstitial(string placement) =>
        Halvor.showInterstitial(placement, () => InterstitialClose?.Invoke(), countdown: 0);

    public bool IsInterstitialAvailable(string placement) => Halvor.isInterstitialAvailable(placement, countdown: 0);
    public bool IsRewardedAvailable(string placement) => Halvor.isRewardedAvailable(placement);

    public void ShowRewardedVideo(string placement) =>
        Halvor.showRewarded(placement, isComplete => RewardedStateClose?.Invoke(isComplete));

    public void ShowBanner() => Halvor.showBanner();
    public void HideBanner() => Halvor.hideBanner();
}
