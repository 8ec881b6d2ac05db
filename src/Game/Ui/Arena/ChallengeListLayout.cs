/*
 * Lists the opponents whom the player can challenge, and handles fights, profiles, attempts and
 * new lists from there. Refresh is the centre: Initialize, a cycle change and a successful
 * RefreshFightList call it, and it renders the attempts, the refresh button and the rows from the
 * arena facade. Each row emits its clicks as two streams, which RenderRow connects to StartFight
 * and OpenProfile. A fight needs an attempt; without one, the player is led to the layout that
 * sells them.
 */
using System.Reactive.Disposables;
using Skirmish.Arena;
using Skirmish.Arena.Leaderboard;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Reactive;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

public sealed record ChallengeListLayoutData(IArenaFacade ArenaFacade);

/// <summary>The opponents to choose from.</summary>
public sealed class ChallengeListLayout : BaseLayout, IInitializableLayout<ChallengeListLayoutData>
{
    public StatefulComponent view = null!;

    /// <summary>
    /// Holds the cycle subscription. It is cleared on Initialize, when the layout is disabled and
    /// when a fight has started.
    /// </summary>
    private readonly CompositeDisposable subscriptions = [];
    /// <summary>
    /// The rows of the last render, refilled by RenderFightList. While it is empty,
    /// GetMinCombatPowerMember returns null.
    /// </summary>
    private readonly List<ChallengeListMemberBehaviour> rows = [];
    private IArenaFacade arenaFacade = null!;
    private CommonUiData ui = null!;

    public override bool IsIndividual => false;

    public void Initialize(ChallengeListLayoutData data, CommonUiData commonUiData)
    {
        (arenaFacade, ui) = (data.ArenaFacade, commonUiData);
        subscriptions.Clear();
        view.SetText(TextRole.Header, ui.LocalizationManager.GetLocalizedString(ARENA_CHALLENGES_LIST_HEADER));
        Refresh();
        // An old list is no longer accepted after a season's start.
        arenaFacade.CycleChanged().Subscribe(_ => Refresh()).AddTo(subscriptions);
    }

    /// <summary>The view of the weakest opponent.</summary>
    public StatefulComponent? GetMinCombatPowerMember() => rows.MinBy(row => row.CurrentMember.CombatPower)?.view;

    protected override void OnStarted()
    {
        view.GetButtons(ButtonRole.Close).Select(close => close.Button).SubscribeClicks(_ => Hide().Forget())
            .UntilDestroyed(this);
        view.GetButton(ButtonRole.ShopButton).OnClick.Subscribe(_ => OpenAttemptsBuy()).UntilDestroyed(this);
        // The Buy button inside the BuyButton component gets a new list of opponents, free or
        // paid. Attempts are sold through the ShopButton above.
        view.GetInnerComponent(InnerComponentRole.BuyButton).GetButton(ButtonRole.Buy).OnClick
            .Subscribe(_ => RefreshFightList()).UntilDestroyed(this);
    }

    protected override void OnDisabled() => subscriptions.Clear();

    private void Refresh()
    {
        // Between cycles nothing is rendered and the view keeps what it showed; the cycle
        // subscription calls again later.
        if (!arenaFacade.IsStarted) return;
        view.SetText(TextRole.Description,
            ui.LocalizationManager.Format(ARENA_DAILY_CHALLENGES, arenaFacade.Attempts.CountAttempts()));
        RefreshButtons();
        RenderFightList();
    }

    private void RefreshButtons()
    {
        var button = view.GetInnerComponent(InnerComponentRole.BuyButton);
        var texts = ui.LocalizationManager;
        var refreshes = arenaFacade.ChallengeListManager.CountFreeRefreshes();
        button.SetState(refreshes > 0 ? StateRole.FreeButton : StateRole.SoftCurrencyPaidButton);
        // With free refreshes left, the button shows their number, otherwise the price. Math.Abs
        // drops the sign, so an Amount of -50 is shown as 50.
        button.SetText(TextRole.Cost, refreshes > 0
            ? texts.Format(ARENA_FREE_REFRESHES, refreshes)
            : Math.Abs(arenaFacade.ChallengeListManager.GetRefreshPrice().Amount));
        button.SetText(TextRole.Description, texts.GetLocalizedString(ARENA_CHALLENGES_BUTTON_REFRESH_DESCRIPTION));
    }

    private void RenderFightList()
    {
        // RenderRow adds to this list during the fill below, so it has to be emptied first, or
        // rows of the old list would take part in the search.
        rows.Clear();
        view.GetContainer(ContainerRole.Container).FillWithItems<ViewLeaderboardMemberData, ChallengeListMemberBehaviour>(
            arenaFacade.ChallengeListManager.GetFightList().OrderByDescending(member => member.ArenaPoints), RenderRow);
        var power = ui.UnitsViewService.UserCombatPower.Value;
        // Picks the opponent whose power is closest to the player's, stronger or weaker: with 1000
        // against 900, 1050 and 1300 the distances are 100, 50 and 300, so 1050 wins. On a tie
        // MinBy takes the first row. The power is read once per render, so the default button does
        // not follow a later change.
        var fairest = rows.MinBy(row => Math.Abs(row.CurrentMember.CombatPower - power));
        foreach (var row in rows) row.ChallengeButton.IsDefault = row == fairest;
    }

    private void RenderRow(ViewLeaderboardMemberData member, ChallengeListMemberBehaviour row)
    {
        row.Render(member, ui);
        row.RenderStakes(arenaFacade.GetWinPoints(member.Id), arenaFacade.GetLosePoints(member.Id));
        // The row is an observable of two types, so the type argument chooses the stream. Both
        // subscriptions end with the row.
        row.Subscribe<StartFightData>(StartFight).UntilDestroyed(row);
        row.Subscribe<ViewLeaderboardMemberData>(OpenProfile).UntilDestroyed(row);
        rows.Add(row);
    }

    private void StartFight(StartFightData fight)
    {
        // Asked at the click, since the number in the view may be out of date by then.
        if (arenaFacade.Attempts.CountAttempts() < 1)
        {
            OpenAttemptsBuy();
            return;
        }
        try
        {
            // Comes first because it can throw, as on a double tap. The UI then stays as it is,
            // and the error is just logged.
            arenaFacade.StartFight(fight.Opponent.Id);
            ui.UiController.HideAllAndClear(isAllUi: true).Forget();
            // The fight has begun, so a cycle change must no longer refresh this list.
            subscriptions.Clear();
        }
        catch (InvalidOperationException error) { Host.Current.Log.Info($"Double tap on fight button: {error.Message}"); }
    }

    private void OpenProfile(ViewLeaderboardMemberData member) =>
        ui.UiController.LoadLayout<ArenaMemberProfile, ArenaMemberProfile.Data>(new(member, member.HasVip));

    private void OpenAttemptsBuy()
    {
        // With no purchases left there is nothing to sell, so a message appears instead of the
        // purchase layout.
        if (arenaFacade.Attempts.CountPaidAttempts() < 1)
            ExceptionMessageView.Message(ui.LocalizationManager.GetLocalizedString(ARENA_CHALLENGES_ATTEMPTS_BOUGHT));
        else
            ui.UiController.LoadLayout<ChallengeAttemptsLayout, ChallengeAttemptsLayoutData>(new(arenaFacade.Attempts));
    }

    private void RefreshFightList()
    {
        var list = arenaFacade.ChallengeListManager;
        // A free refresh is used before a paid one is considered. If none is left and none can be
        // bought, the shop opens and the list stays unchanged.
        if (list.CountFreeRefreshes() > 0) list.UseRefresh();
        else if (!list.CanBuyRefresh())
        {
            CurrencyCounter.OpenShop(ProductType.HardCurrency);
            return;
        }
        else
        {
            // The price is read before buying, so that the flight shows what was paid. BuyRefresh
            // and UseRefresh are two steps: the first pays, the second spends the refresh on a new
            // list.
            var price = list.GetRefreshPrice();
            list.BuyRefresh();
            list.UseRefresh();
            new[] { price }.FlyToCounters(null);
        }
        Refresh();
    }
}
