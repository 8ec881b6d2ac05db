/*
 * Stands between the game and an ad provider. It applies the enable flags, which are stored in the
 * provider, and turns the provider's two close callbacks into events.
 */
using Skirmish.Framework;

namespace Skirmish.Publisher.Ads;

public sealed class AdsManager : IAdsManager
{
    private readonly IAdsProvider provider;

    public AdsManager(IAdsProvider provider)
    {
        this.provider = provider;
        // The lambdas read the event when an ad closes, so handlers that subscribe after
        // construction are called too.
        provider.InterstitialClose = () => OnInterstitialClose.InvokeIsolated();
        provider.RewardedStateClose = isComplete => OnRewardedStateClose.InvokeIsolated(isComplete);
    }

    public event Action? OnInterstitialClose;
    public event Action<bool>? OnRewardedStateClose;

    public bool IsBannerEnable
    {
        get => provider.IsBannerEnable;
        set
        {
            provider.IsBannerEnable = value;
            // Turning banners back on doesn't show one; ShowBanner must be called again.
            if (!value) HideBanner();
        }
    }

    public bool IsInterstitialEnable
    {
        get => provider.IsInterstitialEnable;
        set => provider.IsInterstitialEnable = value;
    }

    public bool IsRewardedEnable
    {
        get => provider.IsRewardedEnable;
        set => provider.IsRewardedEnable = value;
    }

    public void ShowBanner()
    {
        if (IsBannerEnable) provider.ShowBanner();
    }

    public void HideBanner() => provider.HideBanner();

    public bool IsInterstitialAvailable(string placement) => provider.IsInterstitialAvailable(placement);
    public bool IsRewardedAvailable(string placement) => provider.IsRewardedAvailable(placement);
    /// <summary>
    /// While disabled, the provider isn't asked and no close event follows.
    /// </summary>
    public bool ShowInterstitial(string placement) => IsInterstitialEnable && provider.ShowInterstitial(placement);

    public void ShowRewardedVideo(string placement)
    {
        if (IsRewardedEnable) provider.ShowRewardedVideo(placement);
        else OnRewardedStateClose.InvokeIsolated(true);
    }
}
