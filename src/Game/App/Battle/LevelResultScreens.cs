/*
 * Shows what follows a finished level. ShowWin and ShowLose both open their screen after a short
 * delay, wait until it closes, clear the UI and then ask for an interstitial. While the win screen
 * is open, the player can also request multiplied rewards, which are handled alongside the wait
 * for its closing. The caller has to grant the base rewards beforehand, because here they are only
 * displayed.
 */
using Skirmish.AdsAnalytics.Ads;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Prices;
using Skirmish.Data.Purchase;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Common;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.AdPlacements;

namespace Skirmish.App.Battle;

/// <summary>Shows the win or lose screen of a finished level, then the rating request or the ad that is due.</summary>
public sealed class LevelResultScreens(
    UiController uiController, IOffersService offersService, IInterstitialManager interstitialManager, Db db)
{
    public const string COMPLETE_LEVEL_DOUBLE_REWARD_OFFER_ID = "complete_level_double_reward";

    private const double SecondsBeforeScreen = 1;

    public async Task ShowWin(LevelInfoData nextLevel, LevelRewards rewards, CancellationToken token)
    {
        var screen = await Open<WinLayout>(new CompleteLevelLayoutData(nextLevel, rewards.All), token);
        // The handler runs detached, so the player can close the screen while the offer is still
        // in progress. Leaving the block stops further requests but not one that is already
        // running.
        using (screen.Subscribe<MultiplierRewardData>(_ => MultiplierReward(screen, rewards).Forget()))
            await screen.CloseToTask(token);
        await ShowInterstitial(LEVEL_END, token);
    }

    /// <summary>Returns whether the player tries the level again.</summary>
    public async Task<bool> ShowLose(CompleteLevelLayoutData data, CancellationToken token)
    {
        var screen = await Open<LoseLayout>(data, token);
        await screen.CloseToTask(token);
        await ShowInterstitial(LEVEL_FAILED, token);
        // Read after closing, when the player's choice is final.
        return screen.IsTryingAgain;
    }

    private async Task<T> Open<T>(CompleteLevelLayoutData data, CancellationToken token) where T : BaseLayout
    {
        await GameTime.Delay(SecondsBeforeScreen, token);
        // A layout that did not load is treated as a cancellation, so callers never have to handle
        // null.
        return await uiController.LoadLayoutAsync<T, CompleteLevelLayoutData>(data, token)
            ?? throw new OperationCanceledException();
    }

    private async Task ShowInterstitial(string placement, CancellationToken token)
    {
        // A result screen left on the stack would open again when the rating popup above it closes.
        await uiController.HideAllAndClear(isAllUi: true);
        // The token ends only this wait. It is not passed to the ad manager, so it does not stop
        // the ad itself.
        await interstitialManager.ShowInterstitialAsync(placement).WaitAsync(token);
    }

    private async Task MultiplierReward(WinLayout screen, LevelRewards baseRewards)
    {
        // The base rewards were granted before the screen opened, so this offer comes on top of
        // them.
        var extra = baseRewards.CalculateMultipliedRewards(db.Content.EconomicSettings.WinRewardMultiplier);
        var offer = new CommonOffer(COMPLETE_LEVEL_DOUBLE_REWARD_OFFER_ID, new AdsPrice(WIN_MULTIPLIER_REWARD), [.. extra.All]);
        try
        {
            Host.Current.Broker.Publish(new FixAudioRewardedVideoData(IsBeforeShow: true));
            var source = new CurrencyIncomeAnalyticsParameter(IncomeSource.ad);
            var result = await offersService.ReceiveAsync(offer, WIN_MULTIPLIER_REWARD, source);
            // Nothing is synchronized or rendered without a success, but the finally block still
            // runs.
            if (result is not OfferResultSuccess) return;
            Host.Current.Broker.Publish(new FixAudioRewardedVideoData(IsBeforeShow: false));
            db.SyncUser();
            // The reward is already synchronized here, so a closed screen costs the player only
            // the animation, not the reward.
            if (!screen.IsClosed) await screen.RenderMultiplierRewardAsync(extra.All);
        }
        finally
        {
            if (!screen.IsClosed) screen.FailMultiplierRewards();
        }
    }
}
