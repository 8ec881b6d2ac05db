/*
 * Picks between a rating request and an interstitial from the player's level, the publisher config
 * and the no-ads flag, trying the rating first. ShowAd holds the caller until the SDK reports the
 * ad closed or a short time limit runs out. The close event and the end of ShowInterstitialAsync
 * both signal the same host-local subject, so a leftover waiter is released either way.
 */
using System.Reactive;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Repositories;
using Skirmish.Data.Users;
using Skirmish.Framework.Tools;
using Skirmish.LiveOps;
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Configs;

namespace Skirmish.AdsAnalytics.Ads;

public sealed class InterstitialObserver : IInterstitialManager, IDisposable
{
    private static readonly TimeSpan maxCloseWait = TimeSpan.FromSeconds(2);
    private static readonly string[] validRateUsPlacements =
        [Constants.AdPlacements.LEVEL_END, Constants.AdPlacements.LEVEL_FAILED];

    /// <summary>Ends the wait for an open ad.</summary>
    private static readonly HostLocal<Subject<Unit>> interstitialClose = new(() => new Subject<Unit>());

    private readonly CompositeDisposable compositeDisposable = [];
    private readonly IUserService userService;
    private readonly ICommonRepository commonRepository;
    private readonly IAdsManager ads;
    private readonly IConfigManager configManager;
    private readonly InterruptionLimit interruptions;

    public InterstitialObserver(
        IUserService userService, ICommonRepository commonRepository, IAdsManager ads, IConfigManager configManager,
        InterruptionLimit interruptions)
    {
        this.userService = userService;
        this.commonRepository = commonRepository;
        this.ads = ads;
        this.configManager = configManager;
        this.interruptions = interruptions;
        // The switch is set from the config once, here, while the level thresholds are read again
        // on each ShowInterstitialAsync call.
        ads.IsInterstitialEnable = IsEnabledBy(configManager.GetConfig());
        ads.OnInterstitialClose += EndWait;
        Disposable.Create(() => ads.OnInterstitialClose -= EndWait).AddTo(compositeDisposable);
    }

    public static bool IsEnabledBy(TarnWrapperGameConfig config) => config.show_inter_after_level != 0;

    public async Task ShowInterstitialAsync(string placement)
    {
        interruptions.StartBreak();
        var level = userService.Me().CurrentLevelIndex;
        var config = configManager.GetConfig();

        // The comparison is strict: with show_rateus_after_level at 3, level 3 gets no request and
        // level 4 does. A value of 0 turns requests off.
        var isRatingDue = validRateUsPlacements.Contains(placement) && config.show_rateus_after_level != 0
            && config.show_rateus_after_level < level;
        // ShowRateUs can decline, for example when a custom popup was already shown in this run,
        // and the ad branch then gets its turn.
        if (isRatingDue && await RateUsWrapper.ShowRateUs(commonRepository)) interruptions.TryInterrupt(this);
        else
        {
            var isAdDue = config.show_inter_after_level < level && !userService.Me().HasNoAds;
            if (isAdDue && ads.IsInterstitialAvailable(placement)) await ShowAd(placement);
        }
        // Releases the waiter that ShowAd leaves behind when ShowInterstitial returns false or the
        // time limit wins.
        EndWait();
    }

    public void Dispose() => compositeDisposable.Dispose();

    private static void EndWait() => interstitialClose.Value.OnNext(Unit.Default);

    private async Task ShowAd(string placement)
    {
        // The wait starts before the ad is shown because a Subject does not replay: a close raised
        // inside ShowInterstitial would otherwise be missed.
        var closed = interstitialClose.Value.WaitForValue();
        if (!ads.ShowInterstitial(placement)) return;
        interruptions.TryInterrupt(this);
        // In game time, which is paused while an ad is open.
        await closed.WaitMax(maxCloseWait);
    }
}
