/*
 * Keeps one PendingAd for interstitials and one for rewarded ads, each holding the task of the ad
 * now open. A show request starts that task or joins it, and the SDK's close event completes it
 * and frees the slot. Initialize must run before the first show request, since it makes the
 * subscriptions that complete the tasks; Dispose removes them.
 */
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Publisher.Ads;

namespace Skirmish.AdsAnalytics.Ads;

/// <summary>
/// Turns the publisher SDK's ad callbacks into tasks. Requests made while an ad of that kind is open share its result.
/// </summary>
public sealed class WrapperAdsAdapter(IAdsManager ads) : IAdsAdapter, IDisposable
{
    private readonly PendingAd interstitial = new(), rewarded = new();

    public bool IsBannerEnable { get => ads.IsBannerEnable; set => ads.IsBannerEnable = value; }
    public bool IsInterstitialEnable { get => ads.IsInterstitialEnable; set => ads.IsInterstitialEnable = value; }
    public bool IsRewardedEnable { get => ads.IsRewardedEnable; set => ads.IsRewardedEnable = value; }

    public Task Initialize()
    {
        ads.OnRewardedStateClose += rewarded.Complete;
        ads.OnInterstitialClose += OnInterstitialClose;
        return Task.CompletedTask;
    }

    public bool IsInterstitialAvailable(string placement)
    {
        // Only logs a bad placement; the SDK is asked either way.
        WrapperAnalyticsAdapter.ValidateAdsInterstitialPlacement(placement);
        return ads.IsInterstitialAvailable(placement);
    }

    public bool IsRewardedAvailable(string placement)
    {
        WrapperAnalyticsAdapter.ValidateAdsRewardedPlacement(placement);
        return ads.IsRewardedAvailable(placement);
    }

    public Task<bool> TryShowInterstitial(string placement)
    {
        WrapperAnalyticsAdapter.ValidateAdsInterstitialPlacement(placement);
        return interstitial.StartOrJoin(() =>
        {
            // A refused ad raises no close event to wait for, so the request is completed with
            // false on the spot.
            if (!ads.ShowInterstitial(placement)) interstitial.Complete(false);
        });
    }

    public Task<bool> TryShowRewarded(string placement)
    {
        WrapperAnalyticsAdapter.ValidateAdsRewardedPlacement(placement);
        // ShowRewardedVideo gives no result here; the value comes later through
        // OnRewardedStateClose.
        return rewarded.StartOrJoin(() => ads.ShowRewardedVideo(placement));
    }

    public void ShowBanner(string placement) => ads.ShowBanner();

    public void HideBanner() => ads.HideBanner();

    public void Dispose()
    {
        ads.OnRewardedStateClose -= rewarded.Complete;
        ads.OnInterstitialClose -= OnInterstitialClose;
    }

    /// <summary>
    /// The close event carries no value, so an interstitial that was opened and closed counts as
    /// shown.
    /// </summary>
    private void OnInterstitialClose() => interstitial.Complete(true);

    private sealed class PendingAd
    {
        private TaskCompletionSource<bool>? completion;

        public Task<bool> StartOrJoin(Action show)
        {
            // A joining request never runs its own show action, so its placement is not sent to
            // the SDK.
            if (completion != null) return completion.Task.ForAwaiter();
            // The local keeps the task reachable: show can call Complete at once, which sets the
            // field back to null before the return below.
            var started = completion = new TaskCompletionSource<bool>();
            try { show(); }
            catch
            {
                // Without this reset, later requests would join a task that no ad is going to
                // complete.
                completion = null;
                throw;
            }
            return started.Task.ForAwaiter();
        }

        // Cleared before it completes: an ad requested by a continuation must not receive this result.
        public void Complete(bool result)
        {
            var completed = completion;
            completion = null;
            completed?.SetResult(result);
        }
    }
}
