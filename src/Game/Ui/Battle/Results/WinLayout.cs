/*
 * Runs the screen after a won level, from the first count-up to the request for the next level.
 * Initialize resets the view and subscribes the buttons, then AnimateShow reveals the rewards in
 * timed steps. A click on the multiplier locks both buttons and notifies the observers of this
 * object, which answer through RenderMultiplierRewardAsync or FailMultiplierRewards. The other
 * button goes straight to Leave. Both ways out end in Leave, which publishes the shown amounts,
 * waits, asks for the next level and hides the screen.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Presenters;
using Skirmish.Framework.Tweening;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Offers.Vips;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Battle.Results;

/// <summary>The player asks for the multiplied reward.</summary>
public readonly record struct MultiplierRewardData;

/// <summary>
/// Counts up the rewards of a won level, which have already been granted, and offers to multiply them for an ad.
/// </summary>
public sealed class WinLayout
    : BaseLayout, IClosableLayout, IInitializableLayout<CompleteLevelLayoutData>, IObservable<MultiplierRewardData>
{
    private const float CountSeconds = 0.5f, BonusSeconds = 0.2f, BonusPunch = 0.15f, NoThanksDelay = 1, LeaveDelay = 1.5f;

    public Label levelNameText = null!, levelRewardText = null!, diamondRewardText = null!, bonusGoldRewardCountText = null!;
    public Label rewardMultiplierText = null!, victoryText = null!, noThanksText = null!;
    public Image buttonCoinMultiplierImage = null!, rewardCoinImage = null!, rewardDiamondImage = null!;
    public Button multiplierRewardButton = null!, noThanksButton = null!;
    public Control rewardsParent = null!, rewardsDiamonds = null!, diamondsMultiplierParent = null!, bonusGoldParent = null!;
    public Control adsContainer = null!, vipContainer = null!, vipOfferContainer = null!;
    public Timeline animation = null!;
    public AudioKey fanfareKey, coinsCountKey;
    public float delayToAnimateRewardText, delayToAddCoinsBonus;

    private readonly Subject<MultiplierRewardData> multiplierReward = new();
    private readonly CompositeDisposable subscriptions = [];
    private CompleteLevelLayoutData data = null!;
    private bool isButtonsLocked, isAnimated;

    /// <summary>
    /// The level's rewards must hold the coins at index 0 and the diamonds at index 1, as another
    /// order fails in these casts.
    /// </summary>
    private CoinReward Coins => (CoinReward)data.Rewards[0];
    private DiamondReward Diamonds => (DiamondReward)data.Rewards[1];

    /// <summary>
    /// An AfterLevel of 0 turns the bonus off, and so does an account level of 1.
    /// </summary>
    private static bool HasAccountBonus =>
        Db.Instance.Content.AccountLevelSettings.AfterLevel != 0 && Db.Instance.User.Value.AccountLevelData.Level != 1;

    public void Initialize(CompleteLevelLayoutData data, CommonUiData commonUiData)
    {
        // The screen continues where it was when an overlay above it closes.
        if (ReferenceEquals(data, this.data)) return;
        this.data = data;
        isButtonsLocked = false;
        isAnimated = false;
        // Clear disposes the handlers of the previous level but keeps the set usable for new ones,
        // unlike Dispose in OnDestroyed, which is final.
        subscriptions.Clear();
        ShowInitialValues(commonUiData);
        multiplierRewardButton.OnClick.Where(_ => !isButtonsLocked).Subscribe(_ => MultiplierReward()).AddTo(subscriptions);
        noThanksButton.OnClick.Where(_ => !isButtonsLocked).Subscribe(_ => NextClick()).AddTo(subscriptions);

        ShowVipButton(commonUiData.Services.Get<IPresentersService>()).Forget();
        // Follows the VIP state for as long as the subscription lives, so a change while the
        // screen is open swaps the two containers.
        Frames.Watch(commonUiData.Services.Get<ISubscriptionService>().HasVip).Subscribe(isVip =>
        {
            vipContainer.Object.SetActive(isVip);
            adsContainer.Object.SetActive(!isVip);
            multiplierRewardButton.RequiresFocus = !isVip;
        }).AddTo(subscriptions);
    }

    /// <summary>Counts up to the total and leaves the screen.</summary>
    /// <param name="rewards">The coins and the diamonds that were granted on top of the level's own.</param>
    public Task RenderMultiplierRewardAsync(IReadOnlyList<IClientReward> rewards)
    {
        // The count resumes from the total that already includes the account bonus. With 100
        // coins, a bonus of 20 and 240 granted on top, the label runs from +120 to +360, and 360
        // is the amount handed to Leave.
        var baseCoins = Coins.Amount + Coins.BonusAmount;
        var (coins, diamonds) = (baseCoins + rewards[0].Amount, Diamonds.Amount + rewards[1].Amount);
        Count(levelRewardText, baseCoins, coins, CountSeconds);
        Count(diamondRewardText, Diamonds.Amount, diamonds, CountSeconds);
        return Leave(new CoinReward(coins), buttonCoinMultiplierImage, new DiamondReward(diamonds), buttonCoinMultiplierImage);
    }

    /// <summary>
    /// MultiplierReward only locks the buttons and keeps their subscriptions, so releasing the lock
    /// is enough to let the player try again or decline.
    /// </summary>
    public void FailMultiplierRewards() => isButtonsLocked = false;

    public IDisposable Subscribe(IObserver<MultiplierRewardData> observer) => multiplierReward.Subscribe(observer);

    protected override async Task AnimateShow()
    {
        // Showing the screen again with the same data skips the whole sequence, so the counts do
        // not restart from zero and the offer is not tracked twice.
        if (isAnimated) return;
        isAnimated = true;
        base.AnimateShow().Forget();
        Fade.In(rewardsParent.Object)?.InRealTime();
        animation.Play();
        fanfareKey.Play();
        TarnWrapper.AnalyticsManager.TrackRewardedOffer(Constants.AdPlacements.WIN_MULTIPLIER_REWARD);

        // The token ends the wait if the screen is destroyed, so the steps below do not touch
        // destroyed labels.
        await GameTime.Delay(delayToAnimateRewardText, DestroyToken);
        // The sound marks the end of the count, not its start, so it waits for the same time as
        // the counts below.
        Tween.Wait(CountSeconds).OnComplete(() => coinsCountKey.Play()).InRealTime().WithTarget(this);
        Count(levelRewardText, 0, Coins.Amount, CountSeconds);
        Count(bonusGoldRewardCountText, 0, Coins.BonusAmount, CountSeconds);
        Count(diamondRewardText, 0, Diamonds.Amount, CountSeconds);
        Fade.In(levelNameText.Object)?.InRealTime();

        // With an account bonus, the buttons wait until the bonus is about to be added. Without
        // one, they start to fade in at once.
        if (HasAccountBonus) await GameTime.Delay(delayToAddCoinsBonus, DestroyToken);
        Fade.In(multiplierRewardButton.Object)?.InRealTime();
        // The button stays unresponsive through its delay and its fade, so a hasty tap cannot
        // decline the offer before it can be read.
        Fade.In(noThanksButton.Object)?.Delayed(NoThanksDelay).InRealTime()
            .OnComplete(() => noThanksButton.IsInteractable = true);
        if (HasAccountBonus) AddBonusToCoins();
    }

    protected override void OnDestroyed() => subscriptions.Dispose();

    private void ShowInitialValues(CommonUiData commonUiData)
    {
        var content = Db.Instance.Content;
        // Hidden and fully transparent, these parts are ready for the fades in AnimateShow.
        foreach (var part in new[] { rewardsParent, multiplierRewardButton, noThanksButton, levelNameText })
        {
            part.GetComponent<ControlGroup>()!.Alpha = 0;
            part.Object.SetActive(false);
        }
        noThanksButton.IsInteractable = false;
        bonusGoldParent.Object.SetActive(
            HasAccountBonus && Db.Instance.User.Value.CurrentLevelIndex >= content.AccountLevelSettings.AfterLevel);
        rewardsDiamonds.Object.SetActive(Diamonds.Amount > 0);
        diamondsMultiplierParent.Object.SetActive(Diamonds.Amount > 0);
        levelRewardText.Text = bonusGoldRewardCountText.Text = diamondRewardText.Text = "+0";
        rewardMultiplierText.Text = $"x{content.EconomicSettings.WinRewardMultiplier}";
        var texts = commonUiData.LocalizationManager;
        noThanksText.Text = texts.GetLocalizedString(BUTTON_WIN_SCREEN_NO_THANKS);
        victoryText.Text = texts.GetLocalizedString(HEADER_WIN_SCREEN_VICTORY);
        // The level information already names the next level.
        levelNameText.Text = texts.Format(HEADER_LEVEL_NAME, data.LevelInfo.CurrentLevelIndex - 1);
    }

    /// <summary>
    /// The icon loads asynchronously. If the screen is destroyed in the meantime, the set is
    /// already disposed and disposes the presenter as soon as it is added.
    /// </summary>
    private async Task ShowVipButton(IPresentersService presenters) =>
        subscriptions.Add(await presenters.Show<VipIconPresenter>(new VipIconPresenter.Data(vipOfferContainer.Transform)));

    private void AddBonusToCoins()
    {
        // Starts from the level's own coins, where the first count ends. With 100 coins and a
        // bonus of 20, the label goes from +100 to +120.
        Count(levelRewardText, Coins.Amount, Coins.Amount + Coins.BonusAmount, BonusSeconds);
        levelRewardText.Transform.PunchScale(BonusPunch, BonusSeconds).InRealTime();
    }

    private void MultiplierReward()
    {
        // The lock must come before the notification, because an observer may call
        // FailMultiplierRewards during OnNext, and a later lock would undo that release.
        isButtonsLocked = true;
        multiplierReward.OnNext(new MultiplierRewardData());
    }

    private void NextClick() => Leave(Coins, rewardCoinImage, Diamonds, rewardDiamondImage).Forget();

    private async Task Leave(IClientReward coins, Image coinsSource, IClientReward diamonds, Image diamondsSource)
    {
        // Dropping the click handlers first keeps a second click during the delay from publishing
        // the rewards again.
        subscriptions.Clear();
        // The images pass on their transforms as the source of each reward, so this happens while
        // the screen is still shown.
        Host.Current.Broker.Publish(new ApplyRewardData(coins, coinsSource.Transform));
        if (diamonds.Amount > 0) Host.Current.Broker.Publish(new ApplyRewardData(diamonds, diamondsSource.Transform));
        Fade.Out(isDisable: true, multiplierRewardButton, noThanksButton);
        await GameTime.Delay(LeaveDelay, DestroyToken);
        Host.Current.Broker.Publish(new LoadNextLevelData(IsCheat: false));
        await Hide();
    }

    private static void Count(Label label, int from, int to, float seconds)
    {
        // A running count on the same label is stopped first, otherwise two tweens would write
        // different numbers to it.
        Tween.KillAll(label);
        label.CountTo(from, to, seconds, value => $"+{value}").InRealTime();
    }
}
