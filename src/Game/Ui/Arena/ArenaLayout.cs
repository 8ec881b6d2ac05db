/*
 * Shows the arena's standings with timers, attempts and the player's own row, and leads to
 * opponents, rewards, profiles and the shop. OnStarted binds the buttons for the layout's
 * lifetime, while Initialize may run repeatedly and rebuilds what is held in subscriptions.
 * Refresh redraws everything from arenaFacade, first from Initialize and then after each cycle
 * start or change of the player's VIP status. The click handlers rely on arenaFacade and ui, which
 * Initialize sets.
 */
using System.Reactive.Disposables;
using Skirmish.Arena;
using Skirmish.Arena.Leaderboard;
using Skirmish.Data;
using Skirmish.Economy.Subscriptions;
using Skirmish.Offers.Shops;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

/// <param name="withChallengeList">Opens the list of opponents after the place rewards, once.</param>
public sealed class ArenaLayoutData(
    IArenaFacade arenaFacade, ArenaRewardsShowUpController arenaRewardsShowUpController, bool withChallengeList = false)
{
    public IArenaFacade ArenaFacade => arenaFacade;
    public ArenaRewardsShowUpController ArenaRewardsShowUpController => arenaRewardsShowUpController;
    /// <summary>
    /// ShowRewards resets this when it reads it, so the same data object does not open the list
    /// again on a later Initialize.
    /// </summary>
    public bool WithChallengeList { get; set; } = withChallengeList;
}

/// <summary>The arena's main screen: the leaderboard, the player's place, and buttons for the opponents and rewards.</summary>
public sealed class ArenaLayout : BaseLayout, IInitializableLayout<ArenaLayoutData>
{
    public StatefulComponent view = null!;
    public UpdatedScroller updatedScroller = null!;
    public TimerView seasonTimer = null!, dailyTimer = null!;

    /// <summary>
    /// Holds what lasts from one Initialize to the next or until the layout is disabled. It is
    /// cleared and not disposed, because a disposed CompositeDisposable would at once end whatever
    /// is added later.
    /// </summary>
    private readonly CompositeDisposable subscriptions = [];

    // The list reuses its cells when it is filled again.
    private readonly HashSet<ArenaMemberPlaceCell> subscribedCells = [];
    private IArenaFacade arenaFacade = null!;
    private CommonUiData ui = null!;

    public override bool IsIndividual => false;
    public Button ChallengeButton => view.GetButton(ButtonRole.Challenge).Button;
    public Control ChallengeButtonMaskRect => ChallengeButton;
    public Control ChallengeTutorialHandRect => ChallengeButton;

    /// <summary>
    /// Asks the service on each access, which lets Frames.Watch notice a change while the screen is
    /// open.
    /// </summary>
    private bool HasPlayerVip => ui.Services.Get<ISubscriptionService>().HasVip();

    public void Initialize(ArenaLayoutData data, CommonUiData commonUiData)
    {
        (arenaFacade, ui) = (data.ArenaFacade, commonUiData);
        foreach (var (role, key) in new[]
        {
            (TextRole.ColumnHeader1, ARENA_RANKING_COLUMN), (TextRole.ColumnHeader2, ARENA_PLAYER_COLUMN),
            (TextRole.ColumnHeader3, ARENA_ARENA_POINTS_COLUMN), (TextRole.Header, ARENA_MAIN_HEADER),
            (TextRole.TimerHeader, ARENA_MAIN_TIMER_HEADER), (TextRole.Challenge, ARENA_CHALLENGES_LIST_CHALLENGE),
        }) view.SetText(role, ui.LocalizationManager.GetLocalizedString(key));

        // Has to come before Refresh, because FillContainer already adds the cells' subscriptions
        // there. Without it, a repeated Initialize would leave the old refresh triggers running
        // beside the new ones.
        ClearSubscriptions();
        Refresh();
        arenaFacade.CycleChanged().Subscribe(_ => Refresh()).AddTo(subscriptions);
        // The first value is the status that the Refresh above has just drawn, so only later
        // changes count.
        Frames.Watch(() => HasPlayerVip).Skip(1).Subscribe(_ => Refresh()).AddTo(subscriptions);
        SubscribeToNotification();
        ShowRewards(data).Forget();
        arenaFacade.Analytics.OpenScreen(arenaFacade.SeasonCycle.CycleNumber);
    }

    protected override void OnStarted()
    {
        On(view, ButtonRole.Rewards, OpenRewards);
        On(view, ButtonRole.Challenge, OpenChallengeList);
        On(view, ButtonRole.Close, () => Hide().Forget());
        On(view, ButtonRole.Info, () =>
            ui.UiController.LoadLayout<InfoLayout, InfoLayoutData>(new(ARENA_INFO_HEADER, ARENA_INFO_DESCRIPTION)));
        On(view.GetInnerComponent(InnerComponentRole.BuyButton), ButtonRole.ShopButton, OpenArenaShop);
        // The player's own row is a fixed cell outside the list, so it is bound once here and
        // never enters subscribedCells.
        view.GetInnerComponent(InnerComponentRole.Player).GetComponent<ArenaMemberPlaceCell>()!
            .Subscribe(OpenProfile).UntilDestroyed(this);

        void On(StatefulComponent owner, ButtonRole role, Action click) =>
            owner.GetButton(role).OnClick.Subscribe(_ => click()).UntilDestroyed(this);
    }

    protected override void OnDisabled() => ClearSubscriptions();

    /// <summary>
    /// Both collections must be emptied together: a cell that stayed in the set would count as
    /// subscribed, and its clicks would no longer open a profile.
    /// </summary>
    private void ClearSubscriptions()
    {
        subscriptions.Clear();
        subscribedCells.Clear();
    }

    private void Refresh()
    {
        // Between two seasons. The start of the next one refreshes the screen.
        if (!arenaFacade.IsStarted) return;
        seasonTimer.Initialize(arenaFacade.SeasonCycle.GetEndTime(), ui.DatetimeService);
        dailyTimer.Initialize(arenaFacade.DailyCycle.GetEndTime(), ui.DatetimeService);
        // The mark is visible until OpenRewards has set the flag.
        view.GetObject(ObjectRole.Notification).Object.SetActive(!ui.CommonRepository.IsArenaRewardsShown);
        RefreshAttempts();
        RenderPlayer();
        FillContainer(arenaFacade.Leaderboard.GetLeaderboard().Members);
    }

    private void RefreshAttempts()
    {
        var (attempts, purchases) = (arenaFacade.Attempts.CountAttempts(), arenaFacade.Attempts.CountPaidAttempts());
        var badge = view.GetInnerComponent(InnerComponentRole.Unknown);
        // With 0 attempts and 2 paid ones the badge shows "+" and stays active. With 0 and 0 it
        // shows 0 and is disabled, and with 3 attempts it shows 3 whatever the paid count is.
        badge.SetText(TextRole.Notification, attempts < 1 && purchases > 0 ? "+" : attempts);
        badge.SetState(attempts < 1 && purchases < 1 ? StateRole.Disabled : StateRole.Active);
    }

    private void RenderPlayer() => Render(
        view.GetInnerComponent(InnerComponentRole.Player).GetComponent<ArenaMemberPlaceCell>()!,
        arenaFacade.Leaderboard.GetMemberData(arenaFacade.PlayerId), arenaFacade.Leaderboard.GetMyRank(), isLeaderboard: false);

    private void FillContainer(IReadOnlyList<ViewLeaderboardMemberData> members)
    {
        // Read before the cells are refilled and handed back to ReloadData, so that a refresh
        // keeps the player's position in the list.
        var scrollPosition = updatedScroller.NormalizedScrollPosition;
        view.GetContainer(ContainerRole.UpdatedScrollerContainer).FillWithItems(members.Count, (row, index) =>
        {
            var cell = row.GetComponent<ArenaMemberPlaceCell>()!;
            // The rank is the position in the list, index 0 being place 1, so the members must
            // arrive sorted by place.
            Render(cell, members[index], index + 1, isLeaderboard: true);
            // Add returns false for a cell known from an earlier fill, which keeps it at one
            // subscription. Reuse needs no new one, since the cell emits the member it was last
            // rendered with.
            if (subscribedCells.Add(cell)) cell.Subscribe(OpenProfile).AddTo(subscriptions);
        });
        updatedScroller.ReloadData(scrollPosition);
    }

    private void Render(ArenaMemberPlaceCell cell, ViewLeaderboardMemberData member, int rank, bool isLeaderboard)
    {
        cell.Render(member, rank, member.Id == arenaFacade.PlayerId, isLeaderboard, HasVip(member), ui);
        // Places count from 1, so rank 4 reads the entry at index 3. A place without rewards gives
        // an empty list, FirstOrDefault turns that into null, and the cell hides the item.
        cell.RenderReward(InnerComponentRole.Inner1, arenaFacade.DailyCycle.GetRewards(rank).FirstOrDefault());
        cell.RenderReward(InnerComponentRole.Inner2, arenaFacade.SeasonCycle.GetRewards(rank).FirstOrDefault());
    }

    /// <summary>
    /// The player's own status comes from the subscription service instead of the leaderboard
    /// entry, so a change is visible as soon as Refresh runs.
    /// </summary>
    private bool HasVip(ViewLeaderboardMemberData member) =>
        member.Id == arenaFacade.PlayerId ? HasPlayerVip : member.HasVip;

    private async Task ShowRewards(ArenaLayoutData data)
    {
        // The flag is taken and reset before the await, so a second Initialize during the reward
        // display cannot open the list twice. The layout may be destroyed while the rewards are
        // shown, hence the check before opening.
        var withChallengeList = data.WithChallengeList;
        data.WithChallengeList = false;
        await data.ArenaRewardsShowUpController.ShowRewards();
        if (withChallengeList && this.IsAlive()) OpenChallengeList();
    }

    private void OpenChallengeList() =>
        ui.UiController.LoadLayout<ChallengeListLayout, ChallengeListLayoutData>(new(arenaFacade));

    private void OpenRewards()
    {
        ui.UiController.LoadLayout<ArenaRewardInfoLayout, ArenaRewardInfoLayoutData>(new(arenaFacade, ui.DatetimeService));
        ui.CommonRepository.IsArenaRewardsShown = true;
    }

    private void OpenProfile(ViewLeaderboardMemberData member) =>
        ui.UiController.LoadLayout<ArenaMemberProfile, ArenaMemberProfile.Data>(new(member, HasVip(member)));

    private void SubscribeToNotification()
    {
        var button = view.GetInnerComponent(InnerComponentRole.BuyButton);
        var shop = ui.Services.Get<IShopsService>().Shops.GetValueOrDefault(arenaFacade.ShopId);
        // If no shop is registered under ShopId, the button is hidden and there is no notifier to
        // follow.
        button.GetButton(ButtonRole.ShopButton).Button.Object.SetActive(shop != null);
        shop?.NotifierReactiveProperty.Subscribe(button.GetObject(ObjectRole.Notification).Object.SetActive)
            .AddTo(subscriptions);
    }

    private void OpenArenaShop()
    {
        ui.AnalyticFacade.UiAnalytics.TrackClick("arena_layout", $"{arenaFacade.ShopId}_button");
        Host.Current.Broker.Publish(new ShopData(arenaFacade.ShopId, null) { ReturnPath = ["main", "arena"] });
    }
}
