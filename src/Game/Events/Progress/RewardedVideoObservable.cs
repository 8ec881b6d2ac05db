/*
 * Turns the events of two ad services into steps of 1. Subscribing attaches the handlers, and
 * disposing the subscription detaches them.
 */
using Skirmish.AdsAnalytics.Ads;
using Skirmish.Publisher.Ads;

namespace Skirmish.Events.Progress;

/// <summary>Counts rewarded ads that were watched to the end or skipped for a VIP.</summary>
public sealed class RewardedVideoObservable(IAdsManager adsManager, IAdsService adsService)
    : ProgressObservable("Progress.RewardedVideo")
{
    protected override IObservable<int> CreateSteps() => Observable.Create<int>(observer =>
    {
        // Null for any other ads service; then only watched ads count.
        var skippingService = adsService as CustomAdsService;
        adsManager.OnRewardedStateClose += OnClosed;
        skippingService?.OnRewardSkipped += OnSkipped;
        return () =>
        {
            adsManager.OnRewardedStateClose -= OnClosed;
            skippingService?.OnRewardSkipped -= OnSkipped;
        };

        // An ad closed before its end arrives as false and adds nothing.
        void OnClosed(bool isComplete)
        {
            if (isComplete) observer.OnNext(1);
        }

        void OnSkipped(string placement) => observer.OnNext(1);
    });

    protected override string DescribeStep(int step) => $"{step}";
}
