using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.AdsAnalytics.Common;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Presenters;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Common;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using static Skirmish.Data.Constants;

namespace Skirmish.Ui.AutoBattle;

/// <summary>
/// Shows the result of an auto-battle, whose rewards have already been granted, and grants more for an ad. Emits how the player
/// goes on.
/// </summary>
public sealed class ResultAutoBattlerPresenter(
    UiController uiController, ISubscriptionService subscriptionService, IIdleIncomeService incomeService,
    IAutoBattlerService autoBattlerService) : IPresenter<ResultAutoBattlerPresenter.Data>,
    IObservable<ResultAutoBattlerPresenter.Result>, IObservable<RewardedOfferData>
{
    private const string DOUBLE_REWARD_OFFER_ID = "auto_battler_double_reward";

    /// <summary>The time in which the rewards fly to their counters.</summary>
    private const double FlightSeconds = 1;

    private readonly Subject<Result> result = new();
    private readonly Subject<RewardedOfferData> rewardedOffer = new();
    private CompositeDisposable disposable = [];
    private bool isClaiming;

    public enum GoToMenu { Garage, Shop }

    public async Task Show(Data data)
    {
        Dispose();
        if (await uiController.LoadLayoutAsync<ResultAutoBattlerLayout, ResultAutoBattlerLayout.Data>(new(data.Level))
            is not { } layout) return;
        disposable = [];
        isClaiming = false;
        ShowOutcome(layout, data);
        Frames.Watch(subscriptionService.HasVip).Subscribe(layout.SetupVip).AddTo(disposable);
        On(layout.ClaimButtonClicked, () => Claim(data.Rewards, layout.ClaimButton).Forget());
        On(layout.ClaimMultiplyButtonClicked, () => ClaimMultiplied(layout, data).Forget());
        On(layout.ContinueButtonClicked, () => result.OnNext(new Result(IsContinue: true)));
        On(layout.BackButtonClicked, () => result.OnNext(new Result(IsContinue: false)));
        On(layout.ShopButtonClicked, () => result.OnNext(new Result(Path: GoToMenu.Shop)));
        On(layout.GarageButtonClicked, () => result.OnNext(new Result(Path: GoToMenu.Garage)));
        Host.Current.Broker.Publish(new StopMusicEventData());
        rewardedOffer.OnNext(new RewardedOfferData(AdPlacements.AUTO_BATTLER_XREWARD));

        void On(IObservable<System.Reactive.Unit> clicks, Action handle) =>
            clicks.Where(_ => !isClaiming).Subscribe(_ => handle()).AddTo(disposable);
    }

    public IDisposable Subscribe(IObserver<Result> observer) => result.Subscribe(observer);

    public IDisposable Subscribe(IObserver<RewardedOfferData> observer) => rewardedOffer.Subscribe(observer);

    public void Dispose() => disposable.Dispose();

    private void ShowOutcome(ResultAutoBattlerLayout layout, Data data)
    {
        var texts = uiController.CommonUiData.LocalizationManager;
        layout.SetIsWinState(data.IsWin, data.RewardsAdMultiplier + 1, texts, data.IsTimeOver);
        layout.SetSquad([.. autoBattlerService.DefaultUnits.OfType<string>()], data.IsWin);
        if (!data.IsWin) return;
        var income = incomeService.Get(data.IncomeId);
        layout.SetRewards(data.Rewards);
        layout.SetIncome(GetIncome(income.Level - 1), GetIncome(income.Level), texts);

        float GetIncome(int level) => income.GetIncomePerHour(level).GetValueOrDefault(typeof(EventCoinsReward));
    }

    private async Task Claim(IEnumerable<IReward> rewards, RectTransform from)
    {
        isClaiming = true;
        rewards.FlyToCounters(from);
        await GameTime.Delay(FlightSeconds);
        result.OnNext(new Result(IsContinue: true));
    }

    // The buttons stay locked until the outcome, so that nothing is granted twice.
    private async Task ClaimMultiplied(ResultAutoBattlerLayout layout, Data data)
    {
        isClaiming = true;
        var offer = new CommonOffer(DOUBLE_REWARD_OFFER_ID, new AdsPrice(AdPlacements.AUTO_BATTLER_XREWARD),
            [.. data.Rewards.Multiply(data.RewardsAdMultiplier)]);
        IOfferResult? outcome = null;
        try
        {
            outcome = await data.OffersService.ReceiveAsync(offer, EventPlacements.AUTO_BATTLER_WIN_X_REWARDS_PLACEMENT,
                new CurrencyIncomeAnalyticsParameter(IncomeSource.ad));
        }
        finally { isClaiming = outcome is OfferResultSuccess; }
        if (!isClaiming) return;
        IReward[] granted = [.. outcome.GetReceivedRewards()];
        layout.RaiseRewards(granted);
        await Claim(granted, layout.RewardButton);
    }

    /// <param name="Level">Starts at 1.</param>
    /// <param name="RewardsAdMultiplier">An ad grants this many times the rewards in addition.</param>
    /// <param name="IncomeId">The idle income that has risen with the win.</param>
    /// <param name="Rewards">Already granted.</param>
    /// <param name="IsTimeOver">Whether the time limit has decided the battle.</param>
    public sealed record Data(
        int Level, float RewardsAdMultiplier, string IncomeId, bool IsWin, IOffersService OffersService,
        IReadOnlyList<IReward> Rewards, bool IsTimeOver = false) : IPresenterData;

    /// <param name="IsContinue">After a loss, whether to try the level again. Null with a <paramref name="Path"/>.</param>
    /// <param name="Path">The menu screen to go to.</param>
    public readonly record struct Result(bool? IsContinue = null, GoToMenu? Path = null);
}
