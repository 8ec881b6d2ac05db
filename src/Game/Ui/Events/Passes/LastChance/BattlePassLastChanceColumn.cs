/*
 * Draws one paid column as a card with rewards, texts and a price button, and handles the outcome
 * of pressing that button. Render fills the card and has RenderPrice build a
 * BattlePassColumnBuyCommand, whose results come back to OnOfferResult. A success shows the
 * received rewards; a refusal because the column cannot be bought yet opens a popup, whose
 * continue action emits StartTutorial with this card. The screen then points at the TutorialTarget
 * of the card before it, which must have been rendered by then.
 */
using System.Reactive.Subjects;
using Skirmish.Economy.Presentation;
using Skirmish.Events.Passes.Columns;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Ui.Events.Passes.BattlePassUi;

namespace Skirmish.Ui.Events.Passes.LastChance;

/// <param name="BackgroundIcon">The surface behind the icon and the header.</param>
public sealed record ColumnData(
    Sprite Icon, Sprite BackgroundIcon, string Header, CommonUiData UiData, IBattlePassRewardColumn Column, Sprite Background,
    bool HasProfit, string Placement);

/// <summary>Asks the screen to point at the card before <paramref name="Column"/>.</summary>
public readonly record struct StartTutorial(BattlePassLastChanceColumn Column);

/// <summary>The card of one column in the last-chance offer.</summary>
public sealed class BattlePassLastChanceColumn : Control, IViewRender<ColumnData>, IObservable<StartTutorial>
{
    public StatefulComponent component = null!;
    public PriceViews priceViews = null!;
    public RewardViews rewardViews = null!;

    private readonly Subject<StartTutorial> startTutorial = new();

    /// <summary>The price button.</summary>
    public Transform TutorialTarget { get; private set; } = null!;

    public IDisposable Subscribe(IObserver<StartTutorial> observer) => startTutorial.Subscribe(observer);

    public void Render(ColumnData data)
    {
        var column = data.Column;
        var ui = data.UiData;
        var profitUtil = ui.Services.Get<IProfitUtil>();
        // The same list feeds the profit label and the reward views, so the percentage matches
        // what the card shows.
        var rewards = GetPreview(column, column.MaxLevel, ui.Services);
        component.SetImage(ImageRole.Icon, data.Icon);
        component.SetImage(ImageRole.Frame, data.BackgroundIcon);
        component.SetImage(ImageRole.Background, data.Background);
        component.SetText(TextRole.Profit, FormatProfit(profitUtil.GetProfitPercents(column.Price, rewards)));
        component.SetText(TextRole.Header, data.Header);
        component.SetText(TextRole.Description,
            Localize(BP_LAST_CHANCE_COLUMN_DESCRIPTION, (column as LastChanceColumn)?.CountFreeLevels ?? 0));
        // A column that was bought during the season gets no extra levels.
        component.GetText(TextRole.Description).Text.Object.SetActive(!column.IsBought());
        component.GetObject(ObjectRole.Unknown).Object.SetActive(data.HasProfit);
        rewardViews.CreateViews(rewards.Select(reward => new RewardViewData(reward, ui)), Clear(ContainerRole.Container));
        RenderPrice(data);
        // A bought column is no longer an offer, so it gets no shown events, just as the screen
        // leaves it out of the closed ones.
        if (column.IsBought()) return;

        // The screen builds the id of its closed events with the same format, so the two must
        // change together.
        var offerId = string.Format(LastChanceColumn.ANALYTICS_ID_FORMAT, column.Id);
        ui.AnalyticFacade.Offers.TrackIapOfferShown(offerId, data.Placement, isForceOpen: true);
        ui.AnalyticFacade.Offers.TrackOfferShown(offerId, data.Placement, 0);
    }

    private void RenderPrice(ColumnData data)
    {
        var command = new BattlePassColumnBuyCommand(data.Placement, data.Column);
        command.Subscribe<IOfferResult>(result => OnOfferResult(result, data)).UntilDestroyed(this);
        PriceViewData[] prices = [new(data.Column.Price, data.UiData, command)];
        var button = priceViews.CreateViews(prices, Clear(ContainerRole.Buttons))[0];
        button.SetState(data.Column.IsBought() ? BasePriceView.States.Bought : BasePriceView.States.Idle);
        TutorialTarget = button.Transform;
    }

    /// <summary>
    /// Empties the container before it is filled, so that another Render does not add to the old
    /// views.
    /// </summary>
    private Transform Clear(ContainerRole role)
    {
        var container = component.GetContainer(role);
        container.ClearTransform();
        return container.Root;
    }

    private void OnOfferResult(IOfferResult result, ColumnData data)
    {
        // Other failures, such as an already bought column or a failed payment, match neither
        // branch and change nothing here.
        if (result is OfferResultSuccess) result.GetReceivedRewards().ShowRewards(data.UiData).Forget();
        // A failed payment has reasons of its own, which may have the same number.
        else if (result is OfferResultFail { Reason: BattlePassColumnBuyCommand.PreviousNotBoughtReason }
            and not OfferResultFailPrice)
        {
            // The command tests for a bought column before it gives this reason, so a bought
            // column here means a broken rule, not a player's mistake.
            if (data.Column.IsBought()) throw new InvalidOperationException($"Column {data.Column} bought");
            AskToBuyPreviousColumn(data.UiData.UiController, () => startTutorial.OnNext(new StartTutorial(this)));
        }
    }
}
