/*
 * Shows an idle income's progress, time, rewards and speed-up offer, and passes clicks on to the
 * commands it is given. Initialize must run first, because it stores the text source and the
 * maximum time that other methods read, and opens a new set of subscriptions. SetBuyCommand adds
 * to that set, while the refresh methods only redraw and can be repeated. Dispose ends the set,
 * and Initialize calls it as well, so one layout can be filled again for another income.
 */
using System.Globalization;
using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Messages;
using Skirmish.Framework.SceneObjects;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.IdleIncomes;

/// <summary>The income collected since the last claim, and the speed-ups.</summary>
public sealed class IdleIncomeLayout : BaseLayout, IIdleIncomeView
{
    public StatefulComponent component = null!;
    public Image progressImage = null!;
    public BasePriceView priceView = null!;

    /// <summary>Replaces the button of <see cref="priceView"/> for a price that is no ad.</summary>
    public Control otherPrice = null!;
    public Control otherPriceButton = null!;
    public Label otherPriceTime = null!;
    public PriceViews priceViews = null!;
    public RewardViews prefabs = null!;

    private CommonUiData ui = null!;
    private CompositeDisposable disposables = [];
    private (Type RewardType, RewardView View)[] cacheViews = [];
    private TimeSpan maxIncomeTime;

    public override bool IsIndividual => false;

    private ILocalizationManager Texts => ui.LocalizationManager;

    private StatefulComponent SpeedUp => component.GetInnerComponent(InnerComponentRole.Unknown);

    public void Initialize(IIdleIncomeView.Data data)
    {
        // Ends the subscriptions of an earlier call, whose clicks would otherwise run twice. A
        // disposed CompositeDisposable disposes at once whatever is added to it, so a new one has
        // to follow.
        Dispose();
        disposables = [];
        ui = data.CommonUiData;
        maxIncomeTime = data.MaxIncomeTime;
        component.SetText(TextRole.Header, Texts.GetLocalizedString(IDLE_INCOME_SCREEN_HEADER));
        component.SetText(TextRole.Header1, Texts.Format(IDLE_INCOME_HEADER, data.Level));
        component.SetText(TextRole.Description, Texts.Format(IDLE_INCOME_DESCRIPTION, maxIncomeTime.TotalHours));
        component.GetInnerComponent(InnerComponentRole.ActionButton).SetText(TextRole.Action, Texts.GetLocalizedString(IDLE_INCOME_CLAIM));
        component.SetText(TextRole.Error, Texts.GetLocalizedString(IDLE_INCOME_EMPTY_REWARDS));
        // Converts the rate per second to one per hour: 0.5 coins per second gives 1800, shown
        // with two decimals. An income without an entry for event coins shows zero.
        var perHour = data.IncomePerSecond.GetValueOrDefault(typeof(EventCoinsReward)) * 60 * 60;
        component.SetText(TextRole.Reward, Texts.Format(
            IDLE_INCOME_CURRENT_LEVEL_INCOME, perHour.ToString("0.00", CultureInfo.CurrentCulture)));

        foreach (var button in component.GetButtons(ButtonRole.Close))
            button.OnClick.Subscribe(_ => Hide().Forget()).AddTo(disposables);
        component.GetButton(ButtonRole.Claim).OnClick.Subscribe(_ => Claim(data.ClaimCommand)).AddTo(disposables);
        data.ClaimCommand.CanExecute.Subscribe(RefreshRewardsState).AddTo(disposables);
        data.IsFullIncome.Subscribe(component.GetObject(ObjectRole.Notification).Object.SetActive).AddTo(disposables);
    }

    public void RefreshProgress(float progress)
    {
        // The bar gets the raw value but the text is clamped, so a progress of 1.25 reads 100%.
        // The cast cuts the decimals off, so 0.999 reads 99%.
        progressImage.FillAmount = progress;
        component.SetText(TextRole.Progress, $"{(int)(Math.Clamp(progress, 0, 1) * 100)}%");
    }

    /// <summary>The time stops at the maximum, like the rewards.</summary>
    public void RefreshTimer(TimeSpan elapsed) => component.SetText(TextRole.Timer, Texts.Format(
        IDLE_INCOME_PROGRESS_DESCRIPTION, Format(elapsed.ClampTo(maxIncomeTime))));

    public void RefreshRewards(IReadOnlyList<IReward> rewards)
    {
        RewardViewData[] items = [.. rewards.OfType<IClientReward>().Select(reward => new RewardViewData(reward, ui))];
        if (cacheViews.Length != items.Length)
        {
            var container = component.GetContainer(ContainerRole.Container);
            container.ClearTransform();
            cacheViews = [.. items.Zip(prefabs.CreateViews(items, container.Root),
                static (item, view) => (item.ClientReward.GetType(), view))];
        }
        foreach (var ((_, view), item) in cacheViews.Zip(items))
        {
            view.Render(item);
            // A reward with a zero amount keeps its view and is only hidden. The number of items
            // then stays the same, and the view can reappear without rebuilding the list.
            view.Object.SetActive(item.ClientReward.Amount > 0);
        }
    }

    public void SetBuyCommand(IIdleIncomeView.PaidIncomeData data)
    {
        // Without speed-ups, the configuration needs no price.
        SpeedUp.Object.SetActive(data.MaxCount > 0);
        if (data.MaxCount <= 0) return;
        // Integer division gives whole hours: 7200 seconds become 2.
        otherPriceTime.Text = Texts.Format(IDLE_INCOME_REWARDED_BUTTON_DESCRIPTION, data.SpeedUpIncomeTime / 3600);
        SpeedUp.SetText(TextRole.Text, otherPriceTime.Text);
        data.Count.Subscribe(count => SpeedUp.SetText(
            TextRole.Attempts, Texts.Format(IDLE_INCOME_REWARDED_ATTEMPTS, count, data.MaxCount))).AddTo(disposables);
        var price = new PriceViewData(data.Price.Value, ui, data.BuyCommand, () => IDLE_INCOME_ERROR_BUY_INCOME);
        // The price view decides whether it can show this price. If not, its buy button gives way
        // to one that CreateButton makes, and the state changes below go to whichever of the two
        // is visible.
        var isAd = priceView.IsApply(price);
        SpeedUp.GetButton(ButtonRole.Buy).Button.Object.SetActive(isAd);
        otherPrice.Object.SetActive(!isAd);
        if (isAd) priceView.Render(price);
        var button = isAd ? priceView : CreateButton(price);
        var soldOut = isAd ? BasePriceView.States.Bought : BasePriceView.States.Locked;
        data.BuyCommand.CanExecute.Subscribe(canBuy =>
        {
            button.SetState(canBuy ? BasePriceView.States.Idle : soldOut);
            SpeedUp.GetObject(ObjectRole.Notification).Object.SetActive(canBuy);
        }).AddTo(disposables);
    }

    /// <summary>
    /// Drops rewards that are no client rewards and those with nothing granted. The full-screen
    /// variant is not awaited, so the caller goes on at once.
    /// </summary>
    public void ShowClaimRewards(IReadOnlyList<IReward> rewards, bool isFullScreen)
    {
        IClientReward[] granted = [.. rewards.OfType<IClientReward>().Where(reward => reward.Amount > 0)];
        if (isFullScreen) granted.ShowRewards(ui, isSimpleView: true).Forget();
        else granted.FlyToCounters((RectTransform)component.GetObject(ObjectRole.Unknown).Object.Transform);
    }

    public void OnBuyIdleIncomeException(string message) => ExceptionMessageView.Message(message);

    public void SetState(IIdleIncomeView.State state) => component.SetState(state);

    /// <summary>The subscription pays for the ads.</summary>
    public void SetupVip(bool hasVip)
    {
        SpeedUp.GetObject(ObjectRole.Vip).Object.SetActive(hasVip);
        SpeedUp.GetObject(ObjectRole.Ads).Object.SetActive(!hasVip);
    }

    public void Dispose()
    {
        priceView.Dispose();
        disposables.Dispose();
    }

    protected override void OnDestroyed() => Dispose();

    // The "hh" of TimeSpan starts again after a day.
    private static string Format(TimeSpan time) => $"{(int)time.TotalHours:00}:{time:mm\\:ss}";

    /// <summary>
    /// Clears the holder first, so that a repeated SetBuyCommand leaves one button in it. The
    /// factory takes a list, hence the single price and the first view.
    /// </summary>
    private BasePriceView CreateButton(PriceViewData price)
    {
        otherPriceButton.Transform.DestroyChildren();
        return priceViews.CreateViews([price], otherPriceButton.Transform)[0];
    }

    private void Claim(IReactiveCommand<Unit> command)
    {
        // After a successful claim the empty state shows at once, because the presenter updates
        // the command's CanExecute only on its one-second tick. A refused command leaves the
        // rewards as they are and shows a message.
        if (command.Execute(Unit.Default)) RefreshRewardsState(canClaim: false);
        else ExceptionMessageView.Message(IDLE_INCOME_NOTHING_TO_CLAIM);
    }

    /// <summary>
    /// Shows either the empty text or the rewards, and lets the button state follow the same flag.
    /// </summary>
    private void RefreshRewardsState(bool canClaim)
    {
        component.GetText(TextRole.Error).Text.Object.SetActive(!canClaim);
        component.GetContainer(ContainerRole.Container).Object.SetActive(canClaim);
        component.GetInnerComponent(InnerComponentRole.ActionButton).SetState(canClaim ? StateRole.Idle : StateRole.Claimed);
    }
}
