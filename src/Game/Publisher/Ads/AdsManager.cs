using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Ads;

public sealed class AdsManager : IAdsManager
{
    public event Action? OnInterstitialClose;
    public event Action<bool>? OnRewardedStateClose;

    public bool IsBannerEnable
    {
        get;
        set
        {
            field = value;
            if (!value) HideBanner();
        }
    } = true;

    public bool IsInterstitialEnable { get; set; } = true;
    public bool IsRewardedEnable { get; set; } = true;

    public void ShowBanner()
    {
        if (IsBannerEnable) Halvor.showBanner();
    }

    public void HideBanner() => Halvor.hideBanner();

    public bool IsInterstitialAvailable(string placement) => Halvor.isInterstitialAvailable(placement);
    public bool IsRewardedAvailable(string placement) => Halvor.isRewardedAvailable(placement);

    public bool ShowInterstitial(string placement) =>
        IsInterstitialEnable && Halvor.showInterstitial(placement, () => OnInterstitialClose?.Invoke());

    public void ShowRewardedVideo(string placement)
    {
        if (IsRewardedEnable) Halvor.showRewarded(placement, isComplete => OnRewardedStateClose?.Invoke(isComplete));
        else OnRewardedStateClose?.Invoke(true);
    }
}
