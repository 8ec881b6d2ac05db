/*
 * Connects the screen of an idle income with its processor. Show loads the layout, binds the claim
 * and buy commands, draws the first state and then polls the processor every second. The processor
 * of the last Show is kept in a field that claims, refreshes and purchases share. The
 * subscriptions and the layout go into one set, which Dispose ends and a new Show replaces.
 */
using System.Reactive;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.AdsAnalytics.Common;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Presenters;
using Skirmish.LiveOps.Notifications;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.IdleIncomes;

/// <summary>Opens the screen of an idle income and updates it every second. Dispose it after the screen has closed.</summary>
public sealed class IdleIncomePresenter(
    IIdleIncomeService idleIncomeService, UiController uiController, ISubscriptionService subscriptionService,
    INotificationsService notificationsService) : IPresenter<IdleIncomePresenter.Data>, IObservable<RewardedOfferData>
{
    private readonly Subject<Unit> close = new();
    private readonly Subject<IdleIncomeLayout> opened = new();
    private readonly Subject<RewardedOfferData> rewardedOffer = new();
    private CompositeDisposable disposables = [];
    private IIdleIncomeProcessor income = null!;

    public IObservable<IdleIncomeLayout> Opened => opened;
    public IObservable<Unit> Close => close;

    /// <summary>
    /// Strictly greater, so at exactly the duration the income is still active: with 8 hours,
    /// 8:00:00 is not full and 8:00:01 is.
    /// </summary>
    private bool IsFull => income.ElapsedTime > income.Duration;

    public async Task Show(Data data)
    {
        Dispose();
        disposables = [];
        income = idleIncomeService.Get(data.Id);
        // Without a layout the method ends before anything is subscribed, and Opened stays silent.
        if (await uiController.LoadLayoutAsync<IdleIncomeLayout, Unit>(default) is not { } layout) return;

        var (canClaim, isFull) = (new ReactiveProperty<bool>(income.CanClaim()), new ReactiveProperty<bool>(IsFull));
        var claim = new ReactiveCommand<Unit>(canClaim);
        layout.Initialize(new IIdleIncomeView.Data(income.GetCurrentIncomePerSecond(), claim, uiController.CommonUiData,
            income.Level, income.Duration, isFull));
        ShowVip(layout);
        SetBuyCommand(layout, data.Placement);
        RefreshView(layout);
        layout.Closed().Subscribe(_ => close.OnNext(default)).AddTo(disposables);
        claim.Subscribe(_ =>
        {
            Claim(layout, data.Placement);
            RefreshView(layout);
        }).AddTo(disposables);
        // Emitted only after the layout is initialized and drawn, so observers receive a filled
        // screen.
        opened.OnNext(layout);
        RealTime.Every(1).Subscribe(_ =>
        {
            (canClaim.Value, isFull.Value) = (income.CanClaim(), IsFull);
            RefreshView(layout);
        }).AddTo(disposables);
        disposables.Add(layout);
        rewardedOffer.OnNext(new RewardedOfferData(data.Placement));
    }

    public IDisposable Subscribe(IObserver<RewardedOfferData> observer) => rewardedOffer.Subscribe(observer);

    public void Dispose() => disposables.Dispose();

    private void Claim(IdleIncomeLayout view, string placement)
    {
        // Asks the processor again, because the command's flag is refreshed once a second and can
        // be out of date. The rewards that fly are those the processor returns for this claim.
        if (income.CanClaim()) view.ShowClaimRewards(income.Claim(placement).Rewards, isFullScreen: false);
        else ExceptionMessageView.Message(IDLE_INCOME_NOTHING_TO_CLAIM);
    }

    private void RefreshView(IdleIncomeLayout view)
    {
        view.SetState(IsFull ? IIdleIncomeView.State.Complete : IIdleIncomeView.State.Active);
        // Dividing two time spans gives a plain ratio: 10 hours of 8 give 1.25, which the view
        // clamps for its text.
        view.RefreshProgress((float)(income.ElapsedTime / income.Duration));
        view.RefreshTimer(income.ElapsedTime);
        view.RefreshRewards(income.GetCurrent().Rewards);
    }

    private void ShowVip(IdleIncomeLayout view)
    {
        view.SetupVip(subscriptionService.HasVip());
        // GetVip can return null; the view then keeps the state set above.
        if (subscriptionService.GetVip() is { } vip)
            notificationsService.Get(vip.Id).ChangeObservable.Subscribe(_ => view.SetupVip(subscriptionService.HasVip()))
                .AddTo(disposables);
    }

    private void SetBuyCommand(IdleIncomeLayout view, string placement)
    {
        var (count, canBuy) = (new ReactiveProperty<int>(), new ReactiveProperty<bool>());
        // StartWith runs the first poll during the subscription, so count and canBuy are filled
        // before the command and the view get them. Later polls pick up a change by the next
        // frame.
        Frames.Every.StartWith(0).Subscribe(_ =>
        {
            count.Value = income.CountPaidIncome;
            canBuy.Value = count.Value > 0;
        }).AddTo(disposables);
        var price = new ReactiveProperty<IPrice>(income.GetPrice());
        var command = new BuyIncomeCommand(income, canBuy, view, placement);
        command.Subscribe(_ => price.Value = income.GetPrice()).AddTo(disposables);
        view.SetBuyCommand(new IIdleIncomeView.PaidIncomeData(
            income.MaxCountPaidIncome, income.SpeedUpIncomeTime, command, count, price));
    }

    /// <param name="Placement">Of the claims and purchases.</param>
    public sealed record Data(string Id, string Placement) : IPresenterData;
}
