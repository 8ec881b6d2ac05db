/*
 * Shows the outcome of an arena fight and leads the player out of it. Initialize renders texts,
 * places, the leaderboard climb and the enemy's side once per data object, and a watch on the VIP
 * status renders the player's side. The type of the data decides between win and loss: the Win
 * property is null after a loss, which skips the rewards and the multiply offer. The buttons share
 * one lock, and the ways out end in Leave, which lets the rewards of a win fly before it hides the
 * screen. MultiplyRewards runs a command first and leaves when that succeeds.
 */
using System.Globalization;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Arena.Leaderboard;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Subscriptions;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

/// <summary>
/// The result of a fight: the points of both sides, the player's move on the leaderboard, and after a win the rewards, which an
/// ad multiplies. Emits the menu screen that the player chooses to go to.
/// </summary>
public sealed class ArenaResultLayout
    : BaseLayout, IClosableLayout, IInitializableLayout<ArenaResultLayoutData>, IObservable<MenuButtonType>
{
    /// <summary>In real time, against clicks that were meant for the battle.</summary>
    private const double LOCK_BUTTONS_TIME = 1.5;

    /// <summary>
    /// How long Leave waits between the start of the rewards' flight and hiding the screen.
    /// </summary>
    private const double RewardsFlightSeconds = 1;

    // The player's row and its neighbours.
    private const int ClimbRows = 4;

    /// <summary>
    /// Rows stand at their old places for 0.4 seconds, then slide for 0.5, so the climb ends 0.9
    /// seconds after it is rendered.
    /// </summary>
    private const double ClimbDelay = 0.4, ClimbSeconds = 0.5;

    public StatefulComponent view = null!;
    public RewardsViewData rewardsViewData = null!;
    public Color upColor, downColor, sameColor;

    /// <summary>Between the rows of two neighbours.</summary>
    public float rowDistance;

    private readonly Subject<MenuButtonType> metaMenuInitialButtonChanged = new();
    private readonly CompositeDisposable subscriptions = [];
    private ArenaResultLayoutData? data;
    private CommonUiData ui = null!;
    /// <summary>
    /// The moment of the last Initialize with new data, on the RealTime clock, and not a duration.
    /// The button lock is measured from it.
    /// </summary>
    private double timeFromInit;
    /// <summary>
    /// Shared by the wired buttons: the first accepted click blocks the others too. It is reset by
    /// new data or when the multiply command fails.
    /// </summary>
    private bool isButtonClicked;

    /// <summary>
    /// Null before the first Initialize and after a loss, so the code uses it as the test for a
    /// win.
    /// </summary>
    private ArenaWinLayoutData? Win => data as ArenaWinLayoutData;

    public void Initialize(ArenaResultLayoutData data, CommonUiData commonUiData)
    {
        // Runs again when an overlay above the screen closes.
        if (ReferenceEquals(data, this.data)) return;
        // Must be set before the render calls below, because Win and the render methods read the
        // field and not the parameter.
        this.data = data;
        ui = commonUiData;
        isButtonClicked = false;
        timeFromInit = RealTime.Now;
        // Clear and not Dispose: a disposed CompositeDisposable would at once dispose what is
        // added to it later, and the VIP watch is added below.
        subscriptions.Clear();
        view.SetState(Win != null ? StateRole.ResultWin : StateRole.ResultLose);
        RenderTexts();
        RenderPlaces();
        RenderClimb();
        // The enemy's VIP mark comes from the data and is rendered once. The player's side is left
        // to RenderVip, so that it follows a change of the status while the screen is open.
        RenderSide(InnerComponentRole.Enemy, data.EnemyInfoViewData, data.EnemyInfoViewData.LeaderboardMemberData.HasVip);
        var subscriptionService = ui.Services.Get<ISubscriptionService>();
        Frames.Watch(subscriptionService.HasVip).Subscribe(RenderVip).AddTo(subscriptions);
        if (Win == null) return;
        view.RenderRewards(Win.Rewards, rewardsViewData);
        TarnWrapper.AnalyticsManager.TrackRewardedOffer(Constants.AdPlacements.ARENA_MULTIPLY_REWARDS);
    }

    public IDisposable Subscribe(IObserver<MenuButtonType> observer) => metaMenuInitialButtonChanged.Subscribe(observer);

    protected override void OnStarted()
    {
        On(ButtonRole.Claim, () => Leave().Forget());
        On(ButtonRole.Close, () => Leave().Forget());
        On(ButtonRole.GarageButton, () => LeaveTo(MenuButtonType.Garage));
        On(ButtonRole.ShopButton, () => LeaveTo(MenuButtonType.Shop));
        On(ButtonRole.Buy, MultiplyRewards);

        // A click counts if no other was accepted and 1.5 seconds have passed since Initialize:
        // one after 1.4 seconds is ignored and does not use up the lock.
        void On(ButtonRole role, Action click) => view.GetButton(role).OnClick
            .Where(_ => !isButtonClicked && RealTime.Now - timeFromInit >= LOCK_BUTTONS_TIME)
            .Subscribe(_ =>
            {
                // Set before the action runs, because MultiplyRewards may fail at once and reset
                // the flag; setting it afterwards would leave the buttons locked.
                isButtonClicked = true;
                click();
            }).UntilDestroyed(this);
    }

    protected override void OnDestroyed() => subscriptions.Dispose();

    private void RenderTexts()
    {
        foreach (var (role, key) in new[]
        {
            (TextRole.ColumnHeader1, ARENA_RESULT_WIN_HEADER), (TextRole.ColumnHeader2, ARENA_RESULT_LOSE_HEADER),
            (TextRole.Rank, ARENA_RESULT_RANK), (TextRole.GarageButton, ARENA_RESULT_GARAGE_BUTTON),
            (TextRole.ShopButton, ARENA_RESULT_SHOP_BUTTON), (TextRole.CloseText, ARENA_RESULT_CLOSE_BUTTON),
            (TextRole.Claim, ARENA_RESULT_CLAIM_BUTTON),
        }) view.SetText(role, ui.LocalizationManager.GetLocalizedString(key));
        // The multiplied rewards come on top of those already granted, hence the 1: a
        // RewardsMiltiplier of 1.5 is shown as 2.5. After a loss the text gets 1.
        view.SetText(TextRole.Buy, ui.LocalizationManager.Format(ARENA_RESULT_MULTIPLY_REWARD_BUTTON,
            (1 + (Win?.RewardsMultiplier ?? 0)).ToString(CultureInfo.InvariantCulture)));
    }

    private void RenderPlaces()
    {
        var (current, old) = (data!.CurrentArenaPlace, data.OldArenaPlace);
        view.SetText(TextRole.PlaceText, old);
        view.SetText(TextRole.NewPlaceText, current);
        // A smaller number is a better place: from 7 to 5 gives upColor, from 5 to 7 downColor,
        // and an unchanged place sameColor.
        view.GetImage(ImageRole.ArenaPlaceIcon).Image.Color = current < old ? upColor : current > old ? downColor : sameColor;
    }

    /// <summary>
    /// Runs for each value of the VIP watch. It switches between the VIP and the ads object and
    /// renders the player's side again with the new status.
    /// </summary>
    private void RenderVip(bool isVip)
    {
        view.GetObject(ObjectRole.Vip).Object.SetActive(isVip);
        view.GetObject(ObjectRole.Ads).Object.SetActive(!isVip);
        view.GetButton(ButtonRole.Buy).Button.RequiresFocus = !isVip;
        RenderSide(InnerComponentRole.Player, data!.PlayerInfoViewData, isVip);
    }

    private void RenderSide(InnerComponentRole role, PlayerInfoViewData info, bool hasVip)
    {
        var side = view.GetInnerComponent(role);
        var points = info.ArenaPointsChangedData;
        // From 1200 to 1225 points shows +25, and from 1225 to 1210 shows -15 with the number's
        // own sign. A change of 0 hides the text and takes the ResultLose state. The state depends
        // on this side's points, not on who won.
        var change = points.CurrentPoints - points.PreviousPoints;
        side.RenderMember(info.LeaderboardMemberData, hasVip);
        side.RenderSquad(info.LeaderboardMemberData, ui);
        side.SetText(TextRole.Rank, points.CurrentPoints);
        side.SetText(TextRole.Cost, change > 0 ? $"+{change}" : change);
        side.GetText(TextRole.Cost).SetActive(change != 0);
        side.SetState(change > 0 ? StateRole.ResultWin : StateRole.ResultLose);
    }

    private void RenderClimb()
    {
        var members = data!.Leaderboard;
        var player = data.PlayerInfoViewData.LeaderboardMemberData.Id;
        // Places count from 1, so they are index + 1. ToDictionary throws on a repeated key, so an
        // Id may occur once in the old leaderboard.
        var oldPlaces = data.OldLeaderboard.Index().ToDictionary(entry => entry.Item.Id, entry => entry.Index + 1);
        // Puts the player in the second of four rows where the list allows it. Place 7 of 20 gives
        // first = 5, so places 6 to 9 are shown; place 1 gives 0, and place 20 gives 16, so places
        // 17 to 20. The Max keeps the upper bound from going below 0 in a list shorter than four,
        // where Clamp would throw.
        var first = Math.Clamp(data.CurrentArenaPlace - 2, 0, Math.Max(members.Count - ClimbRows, 0));
        view.GetInnerComponent(InnerComponentRole.Body).GetContainer(ContainerRole.Container)
            .FillWithItems(members.Index().Skip(first).Take(ClimbRows), (row, entry) =>
            {
                var place = entry.Index + 1;
                var isPlayer = entry.Item.Id == player;
                row.RenderMember(entry.Item, hasVip: false);
                row.SetText(TextRole.ArenaPoints, entry.Item.ArenaPoints);
                row.RenderPlace(place, isPlayer ? StateRole.ArenaPlayerPlace : null);
                // Positive means climbed: from place 12 to 7 gives 5. A member missing from the
                // old leaderboard falls back to its present place, so it gets 0 and does not move.
                var places = oldPlaces.GetValueOrDefault(entry.Item.Id, place) - place;
                RenderMove(row.GetInnerComponent(InnerComponentRole.Inner1), places);
                // The number shown is the full move, but the animation is kept within the visible
                // rows. For the climb from 12 to 7 with first = 5 and index 6, the limits are -1
                // and 2, so the row starts two rows lower, at place 9.
                AnimateMove(row, Math.Clamp(places, first - entry.Index, first + ClimbRows - 1 - entry.Index), isPlayer);
            });

        static void RenderMove(StatefulComponent move, int places)
        {
            move.SetText(TextRole.Rank, Math.Abs(places));
            move.SetState(places > 0 ? StateRole.ResultWin : places < 0 ? StateRole.ResultLose : StateRole.Idle);
        }
    }

    /// <summary>Moves the member from the row of its old place, or from the end of the list.</summary>
    private void AnimateMove(StatefulComponent row, int rows, bool isInFront)
    {
        if (rows == 0) return;
        var content = row.GetObject(ObjectRole.Point).Object.GetComponent<Control>()!.Transform;
        // Moves the Point object inside the row, not the row itself. The offset is set at once, so
        // the member waits at its old place during the delay; a climb of 2 starts two row
        // distances below, as y grows upwards.
        content.AnchoredPosition = new Vector2(0, -rows * rowDistance);
        var move = content.MoveAnchoredTo(Vector2.Zero, ClimbSeconds).Eased(Ease.InOutCubic).Delayed(ClimbDelay);
        move.UntilDestroyed(row);
        // The player's row gets a draw order of its own while it passes the neighbours, and the
        // component is removed when the move completes.
        if (isInFront) move.OnComplete(row.Object.AddComponent(new DrawOrder { Order = 1 }).Destroy);
    }

    private void LeaveTo(MenuButtonType screen)
    {
        // The chosen screen is emitted before Leave, so subscribers know it before the rewards fly
        // and the screen hides.
        metaMenuInitialButtonChanged.OnNext(screen);
        Leave().Forget();
    }

    private async Task Leave()
    {
        // The rewards were granted before the screen opened, so this is only their display. After
        // a loss, or with an empty list, the screen hides without the wait.
        if (Win is { Rewards.Count: > 0 }) await ApplyRewards(Win.Rewards);
        await Hide();
    }

    private Task ApplyRewards(IReadOnlyList<IClientReward> rewards)
    {
        rewards.FlyToCounters(view.GetContainer(ContainerRole.Container).Transform);
        return GameTime.Delay(RewardsFlightSeconds, DestroyToken);
    }

    private void MultiplyRewards()
    {
        // Needs the data of a win, since the command and the additional rewards exist only there.
        var win = Win!;
        // Subscribed before Execute, so that a result that comes at once is not missed. The first
        // result leaves the screen; an error unlocks the buttons, so the player can try again or
        // leave without multiplying.
        win.MultiplyRewardsCommand.Take(1)
            .Subscribe(_ => Leave().Forget(), _ => isButtonClicked = false).AddTo(subscriptions);
        win.MultiplyRewardsCommand.Execute(new AdvertisingBuyRewardData(Constants.AdPlacements.ARENA_MULTIPLY_REWARDS,
            win.MultipliedRewards, view.GetButton(ButtonRole.Buy).Button.Transform));
    }
}
