/*
 * Shows a card for each paid column of a pass and controls when the screen may close. Initialize
 * stores the data, rebuilds the cards in the order of the columns and subscribes to the close
 * buttons and to each card's StartTutorial. The close buttons go through RequestClose, which asks
 * for confirmation while a column is unbought; HideLayout then tracks the declined offers and
 * hides the screen. Subscriptions live in one composite that both Initialize and OnDisabled empty.
 */
using System.Reactive.Disposables;
using Skirmish.Events.Passes.Columns;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.EventPlacements;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Ui.Events.Passes.BattlePassUi;

namespace Skirmish.Ui.Events.Passes.LastChance;

/// <summary>Offers the paid columns of an ended pass once more. It closes by itself when all of them are bought.</summary>
public sealed class LastChanceBattlePassLayout : BaseLayout, IInitializableLayout<LastChanceBattlePassLayoutData>
{
    public StatefulComponent component = null!;

    private readonly List<BattlePassLastChanceColumn> createdColumns = [];
    private readonly CompositeDisposable compositeDisposable = [];
    private LastChanceBattlePassLayoutData data = null!;
    private CommonUiData commonUiData = null!;

    public override bool IsIndividual => false;

    /// <summary>
    /// Evaluated anew at each use, so purchases made while the screen is open count at once.
    /// </summary>
    private IEnumerable<IBattlePassRewardColumn> UnboughtColumns => data.Columns.Where(column => !column.IsBought());

    public void Initialize(LastChanceBattlePassLayoutData data, CommonUiData commonUiData)
    {
        (this.data, this.commonUiData) = (data, commonUiData);
        // Clear disposes the old subscriptions but leaves the composite usable, so a repeated
        // Initialize does not double the handlers.
        compositeDisposable.Clear();
        component.SetText(TextRole.Header, Localize(data.BattlePass.ViewConfig.MainLayoutViewConfig.HeaderLocalizationKey));
        component.SetText(TextRole.Header1, Localize(BP_LAST_CHANCE_END));
        component.SetText(TextRole.Description, Localize(BP_LAST_CHANCE_DESCRIPTION));
        component.GetButtons(ButtonRole.Close).Select(button => button.OnClick).Merge()
            .Subscribe(_ => RequestClose()).AddTo(compositeDisposable);

        createdColumns.Clear();
        component.GetContainer(ContainerRole.Container)
            .FillWithItems<ColumnData, BattlePassLastChanceColumn>(data.Columns.Select(CreateColumnData), (column, card) =>
            {
                card.Render(column);
                card.Subscribe(PointAtPreviousColumn).AddTo(compositeDisposable);
                createdColumns.Add(card);
            });
        // One check per Initialize, on the second frame that arrives: if nothing is left to buy by
        // then, the screen closes without a question.
        Frames.Every.Skip(1).Take(1).Where(_ => !UnboughtColumns.Any()).Subscribe(_ => HideLayout()).AddTo(compositeDisposable);
    }

    protected override void OnDisabled()
    {
        compositeDisposable.Clear();
        SetTutorialHand(component, false, Vector3.Zero);
    }

    /// <summary>
    /// Settings that count the free column need paidIndex + 1, while the last-chance backgrounds
    /// start at the first paid column. The first card, with paidIndex 0, thus takes icon 1 and
    /// background 0.
    /// </summary>
    private ColumnData CreateColumnData(IBattlePassRewardColumn column, int paidIndex)
    {
        var config = data.BattlePass.ViewConfig;
        var columnIndex = paidIndex + 1;
        var isHandShown = component.GetInnerComponent(InnerComponentRole.TutorialHand).Object.IsActiveSelf;
        return new ColumnData(
            GetIcon(config.BattlePassColumnIconsPaths[columnIndex]),
            GetIcon(config.ColumnOfferLayoutViewConfig.OfferHeaderLineSpritePaths[columnIndex]),
            GetColumnTitle(columnIndex), commonUiData, column,
            GetIcon(config.ColumnOfferLayoutViewConfig.LastChanceColumnBackgroundSprite[paidIndex]),
            HasProfit: paidIndex == 1, paidIndex == 0 && isHandShown ? TUTORIAL_PLACEMENT : APP_LAUNCH_PLACEMENT);
    }

    /// <summary>
    /// Relies on createdColumns having the order of the columns: a request from card 1 points at
    /// the button of card 0. The first card has none before it, so requests must come from later
    /// ones.
    /// </summary>
    private void PointAtPreviousColumn(StartTutorial request) =>
        SetTutorialHand(component, true, createdColumns[createdColumns.IndexOf(request.Column) - 1].TutorialTarget.Position);

    /// <summary>
    /// The popup's cancel action is the one that leaves the screen; continuing has no action and
    /// keeps the offer open.
    /// </summary>
    private void RequestClose()
    {
        if (!UnboughtColumns.Any()) HideLayout();
        else
            commonUiData.UiController.LoadLayout<ConfirmationLayout, BaseConfirmationLayoutData>(new ConfirmationLayoutData(
                BP_LAST_CHANCE_CLOSE_TITLE, BP_LAST_CHANCE_CLOSE_DESCRIPTION, BP_LAST_CHANCE_CANCEL_BUTTON_LABEL,
                BP_LAST_CHANCE_CONFIRM_BUTTON_LABEL, ContinueAction: null, CancelAction: HideLayout)
            {
                Picture = BattlePassUi.PremiumIcon,
            });
    }

    private void HideLayout()
    {
        // Keeps a second call from tracking the same offers as closed twice.
        if (IsClosed) return;
        foreach (var column in UnboughtColumns)
            commonUiData.AnalyticFacade.Offers
                .TrackOfferClosed(string.Format(LastChanceColumn.ANALYTICS_ID_FORMAT, column.Id), APP_LAUNCH_PLACEMENT, 0);
        Hide().Forget();
    }
}
