/*
 * Plays the arena in a running game through its screens: menu button, arena, opponent list, fight,
 * result, place rewards and shop. Each test begins with StartInMenu and then moves on with the
 * helpers at the end, mainly OpenOpponents, ChallengeWeakest and WaitForFight or EndFight. These
 * depend on order, because each expects the screen that the step before it left on top. The
 * properties ask the game anew at each use, so a value needed for a later comparison must be
 * copied first. Points, days and the outcome of a fight are set through services, the clock or a
 * published message, while the screens are worked by taps and keys.
 */
using Skirmish.Arena;
using Skirmish.Backend.Services;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Repositories;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Repositories;
using Skirmish.Engine.Input;
using Skirmish.LiveOps.Rewards;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Shop.ActivityShops;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Game.Tests.App;

public sealed class ArenaJourneyTests : MenuJourneyTest
{
    /// <summary>
    /// High enough for the arena to be open: at level 10 its button is still locked until one more
    /// battle is won.
    /// </summary>
    private const int Level = 13;

    private IArenaFacade Arena => Game.Get<IArenaFacade>();
    private BaseLayout? TopScreen => Game.Get<UiController>().GetTopLayout();
    /// <summary>
    /// Reading this is a check in itself: it fails the test unless the opponent list is the top
    /// screen.
    /// </summary>
    private ChallengeListLayout Opponents => Assert.IsType<ChallengeListLayout>(TopScreen);
    private int Points => Arena.Leaderboard.GetMemberData(Arena.PlayerId).ArenaPoints;

    [Fact]
    public void The_arena_opens_after_level_10_and_the_hand_leads_to_the_first_fight_once()
    {
        StartInMenu(level: 10);
        Assert.False(Game.Find<ArenaMenuButton>()!.button.IsInteractable);
        Assert.False(Game.Find<ArenaMenuButton>()!.notificationDot.IsActive);
        // Level 10 alone is not enough; the win that completes it unlocks the button.
        WinBattle();
        Assert.True(Game.Find<ArenaMenuButton>()!.button.IsInteractable);

        SkipTutorials(false);
        Start();
        var player = new CampaignPlayer(Game);
        // The test presses no arena button itself, so the fight can only come from what the player
        // does with the screens and the hand it meets.
        using (AllowAllInterruptions()) player.DismissScreensUntil(() => Game.Find<ArenaCoreLayout>() != null);
        // Compares combat power and not the id, so either of two equally weak opponents is
        // accepted.
        Assert.Equal(Arena.ChallengeListManager.GetFightList().Min(member => member.CombatPower),
            Arena.Leaderboard.GetMemberData(Arena.CurrentFightData!.OpponentId).CombatPower);
        player.ReturnToMenu();
        Assert.True(Game.Get<ICommonRepository>().IsArenaTutorialComplete);
        // Gives the hand time to come back; looked at immediately, the check below could pass too
        // early.
        Game.Wait(3);
        Assert.Null(Game.Find<TutorialGraphicRaycaster>());
    }

    [Fact]
    public void A_fight_started_without_the_hand_completes_the_tutorial()
    {
        StartInMenu(Level);
        OpenOpponents();
        ChallengeWeakest();
        WaitForFight();
        // The flag is set by reaching the fight, although no hand led there.
        Assert.True(Game.Get<ICommonRepository>().IsArenaTutorialComplete);
        AssertGroundIsVisible();

        new CampaignPlayer(Game).ReturnToMenu();
        AssertGroundIsVisible();
    }

    [Fact]
    public void The_game_can_close_during_the_intro_of_a_fight()
    {
        StartInMenu(Level);
        OpenOpponents();
        ChallengeWeakest();
        while (Game.Find<ArenaCoreLayout>() is not { playableDirector.IsPlaying: true }) Game.Wait(0.1);
        // The loop above ends as soon as the intro is seen playing, so the game closes in the
        // middle of it.
        Quit();
    }

    [Fact]
    public void The_hand_follows_the_weakest_opponent_when_the_next_days_replace_the_list()
    {
        StartInMenu(Level);
        SkipTutorials(false);
        // The task is not awaited, so the wait after it gives the hand time to appear.
        Game.Get<MetaTutorialController>().TryStartManualTutorial(Constants.ManualMetaTutorialsID.ARENA_TUTORIAL).Forget();
        Game.Wait(2);
        for (var presses = 0; presses < 2; presses++) PressHand();
        // Two separate steps of a day, so the list can be replaced twice while the hand points at
        // it.
        for (var days = 0; days < 2; days++) MoveClock(TimeSpan.FromDays(1));
        Assert.NotNull(Opponents);
        // The third press lands wherever the hand points now. Only if that is still a valid
        // opponent does the tutorial complete.
        PressHand();
        Assert.True(Game.Get<ICommonRepository>().IsArenaTutorialComplete);

        void PressHand()
        {
            Game.Tap(Game.Find<TutorialGraphicRaycaster>()!.Hand);
            Game.Wait(2);
        }
    }

    [Fact]
    public void The_hand_does_not_return_with_the_internet_connection_after_Escape()
    {
        StartInMenu(Level);
        SkipTutorials(false);
        Start();
        using var interruptions = AllowAllInterruptions();
        // Stops when the first target of the hand is the arena button. The pattern needs at least
        // one target, so an empty list counts as not there yet.
        new CampaignPlayer(Game).DismissScreensUntil(() =>
            Game.Find<TutorialGraphicRaycaster>() is { Targets: [var target, ..] }
            && target == Game.Find<ArenaMenuButton>()?.button);
        Game.PressEscape();
        // Asks for the same tutorial again after Escape has put it away; the hand must stay gone.
        Game.Get<MetaTutorialController>().TryStartManualTutorial(Constants.ManualMetaTutorialsID.ARENA_TUTORIAL).Forget();
        Game.Wait(1);
        Assert.Null(Game.Find<TutorialGraphicRaycaster>());
    }

    [Fact]
    public void The_hand_waits_for_the_internet_that_was_lost_on_the_way_to_the_arena()
    {
        StartInMenu(Level);
        // Starts away from the main screen, so the hand first has to lead back there, and the
        // connection can be lost on that way.
        Game.Press(Game.MenuButton(MenuButtonType.Garage));
        SkipTutorials(false);
        Game.Get<MetaTutorialController>().TryStartManualTutorial(Constants.ManualMetaTutorialsID.ARENA_TUTORIAL).Forget();
        Game.Wait(1);
        SetInternet("http://127.0.0.1:1/");
        Game.Tap(Game.Find<TutorialGraphicRaycaster>()!.Hand);
        Game.Wait(1);
        // The tap still reaches the main screen, but without a connection the hand does not go on
        // to the arena.
        Assert.IsType<MainLayout>(TopScreen);
        Assert.Null(Game.Find<TutorialGraphicRaycaster>());

        SetInternet("");
        // Nobody starts the tutorial again here: the hand returns by itself once the connection is
        // back, aimed at the arena button.
        Assert.Same(Game.Find<ArenaMenuButton>()!.button, Game.Find<TutorialGraphicRaycaster>()!.Targets[0]);

        void SetInternet(string checkUrl)
        {
            ((InternetReachabilityConfig)Game.Get<IInternetReachabilityConfig>()).CheckUrl = checkUrl;
            // Runs the check now, so the test does not depend on when the service would next look.
            Game.Host.Run(() => Game.Get<IInternetReachabilityService>().CheckInternetReachability());
            Game.Wait(1);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fight_changes_the_points_as_told_before_it_and_its_result_shows_the_climb(bool isWin)
    {
        StartInMenu(Level);
        // Gives the player something to lose, which the case of a defeat needs.
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 100);
        OpenOpponents();
        var opponent = Opponents.GetMinCombatPowerMember()!;
        var points = Points;
        var coins = Me.Coins;
        // The text carries its own sign, so one addition serves both cases: with 100 points, a
        // cost shown as -8 must leave 92.
        var stake = int.Parse(opponent.GetText(isWin ? TextRole.Reward : TextRole.Cost).Value);
        ChallengeWeakest();
        EndFight(isWin);

        var result = Assert.IsType<ArenaResultLayout>(TopScreen);
        Assert.Equal(isWin ? 1 : -1, Math.Sign(stake));
        // Coins must grow after a win and must not grow after a loss.
        Assert.Equal((points + stake, isWin), (Points, Me.Coins > coins));
        Assert.Equal($"{Arena.Leaderboard.GetMyRank()}", result.view.GetText(TextRole.NewPlaceText).Value);
        // Expects the member above the player, the player and two below. Rank 5 skips 3 and takes
        // the 4th to 7th; rank 1 gives Skip(-1), which skips nothing, so the first four are shown.
        Assert.Equal(
            Arena.Leaderboard.GetLeaderboard().Members.Skip(Arena.Leaderboard.GetMyRank() - 2).Take(4)
                .Select(member => member.Username),
            result.view.GetInnerComponent(InnerComponentRole.Body).GetContainer(ContainerRole.Container).Instances
                .Select(row => row.GetComponent<StatefulComponent>()!.GetText(TextRole.Username).Value));
        Assert.Equal($"{points + stake}", result.view.GetInnerComponent(InnerComponentRole.Player).GetText(TextRole.Rank).Value);
        Game.Wait(1);
        Game.Press(result.view.GetButton(isWin ? ButtonRole.Claim : ButtonRole.Close).Button);
        WaitFor<ChallengeListLayout>();
        // The fight has used one of the five attempts that a new season gives.
        Assert.Equal(4, Arena.Attempts.CountAttempts());
        Game.Close(Opponents);
        Game.Close(Assert.IsType<ArenaLayout>(TopScreen));
        Assert.IsType<MainLayout>(TopScreen);
    }

    [Fact]
    public void A_fight_left_from_the_pause_is_a_loss_without_a_result()
    {
        StartInMenu(Level);
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 100);
        OpenOpponents();
        ChallengeWeakest();
        WaitForFight();
        Game.PressEscape();
        Game.Wait(1);
        Game.Press(Assert.IsType<ArenaPauseLayout>(TopScreen).LeaveButton);
        // WaitFor sends Escape to offers only and presses no Claim or Close, so the list must
        // appear without a result to dismiss.
        WaitFor<ChallengeListLayout>();
        Assert.True(Points < 100);
        Assert.NotNull(Opponents);
    }

    [Fact]
    public void A_fight_can_be_left_while_the_camera_flies_in()
    {
        StartInMenu(Level);
        OpenOpponents();
        ChallengeWeakest();
        // The same condition as in WaitForFight but without its extra second, so that Escape comes
        // during the flight of the camera.
        Game.Host.Run(() => Frames.Until(() => Game.Find<ArenaCoreLayout>() is { PauseButton.IsActive: true }), maxFrames: 3600);
        Game.PressEscape();
        Game.Tap(Game.Find<ArenaPauseLayout>()!.LeaveButton);
        WaitFor<ChallengeListLayout>();
    }

    [Fact]
    public void New_opponents_are_free_at_first_and_an_attempt_can_be_bought()
    {
        StartInMenu(Level);
        Game.Get<IRewardsService>().Receive([new DiamondReward(100)], "test");
        OpenOpponents();
        var power = Game.Get<UiController>().CommonUiData.UnitsViewService.UserCombatPower.Value;
        Game.PressKey(Key.Tab);
        var focused = Game.Host.KeyboardFocus.Control!.Object.FindInParents<ChallengeListMemberBehaviour>()!;
        // The first Tab must focus the rival whose power is nearest to the player's own, above or
        // below it.
        Assert.Equal(Arena.ChallengeListManager.GetFightList().MinBy(rival => Math.Abs(rival.CombatPower - power))!.CombatPower,
            focused.CurrentMember.CombatPower);
        var list = Arena.ChallengeListManager;
        var diamonds = Me.Diamonds;
        // The count is taken once, before the loop. In each round a double click must use up one
        // free refresh, not two, and cost no diamonds.
        for (var refreshes = list.CountFreeRefreshes(); refreshes > 0; refreshes--)
        {
            var before = list.GetFightList();
            DoubleClickRefresh();
            Assert.NotEqual(before, list.GetFightList());
            Assert.Equal((refreshes - 1, diamonds), (list.CountFreeRefreshes(), Me.Diamonds));
        }
        DoubleClickRefresh();
        // With the free refreshes gone, the double click is charged once, at 10 diamonds.
        Assert.Equal(diamonds - 10, Me.Diamonds);

        while (Arena.Attempts.CountAttempts() > 0) Arena.Attempts.AttemptsManager.SpendAttempt();
        // Without attempts the challenge opens the purchase screen instead of a fight.
        ChallengeWeakest();
        Game.Press(Assert.IsType<ChallengeAttemptsLayout>(TopScreen).view.GetButton(ButtonRole.Buy).Button);
        // 10 diamonds for the refresh and 10 for the attempt. Buying does not start the fight, so
        // the challenge is pressed again below.
        Assert.Equal((diamonds - 20, 1), (Me.Diamonds, Arena.Attempts.CountAttempts()));
        ChallengeWeakest();
        Assert.NotNull(Arena.CurrentFightData);
        WaitForFight();

        void DoubleClickRefresh()
        {
            // Looked up once, so both clicks go to the same button even if the first one changes
            // the list.
            var button = Opponents.view.GetInnerComponent(InnerComponentRole.BuyButton).GetButton(ButtonRole.Buy).Button;
            Game.Tap(button);
            Game.Press(button);
        }
    }

    [Fact]
    public void A_season_that_ends_during_a_fight_rewards_the_place_after_it_and_starts_anew()
    {
        StartInMenu(Level);
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 600);
        OpenOpponents();
        ChallengeWeakest();
        WaitForFight();
        MoveClock(TimeSpan.FromDays(8));
        EndFight(isWin: true);
        var result = Assert.IsType<ArenaResultLayout>(TopScreen);
        // The result still counts on from the old season's 600 points; the reset shows only after
        // the rewards are taken.
        Assert.True(int.Parse(result.view.GetInnerComponent(InnerComponentRole.Player).GetText(TextRole.Rank).Value) > 600);
        Game.Wait(1);
        var diamonds = Me.Diamonds;
        var medals = Medals;
        Game.Press(result.view.GetButton(ButtonRole.Claim).Button);
        // Two popups follow, as both the daily and the season cycle have ended.
        for (var cycles = 0; cycles < 2; cycles++) TakePlaceReward();
        Assert.True(Me.Diamonds > diamonds && Medals > medals);
        // The new season starts at zero points and gives back the attempt that the fight used.
        Assert.Equal((0, 5), (Points, Arena.Attempts.CountAttempts()));
        ChallengeWeakest();
        WaitForFight();
    }

    [Fact]
    public void A_day_or_season_that_ends_behind_an_open_screen_pays_once_and_refreshes_the_arena()
    {
        StartInMenu(Level);
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 600);
        OpenOpponents();
        // Uses up a free refresh first, so that the count of 3 below proves the new day refilled
        // it.
        Arena.ChallengeListManager.UseRefresh();
        MoveClock(TimeSpan.FromDays(1));
        TakePlaceReward();
        Assert.IsType<ArenaLayout>(TopScreen);
        Assert.Equal((3, false), (Arena.ChallengeListManager.CountFreeRefreshes(), Arena.DailyCycle.HasUnclaimedRewards()));

        Game.Press(((ArenaLayout)TopScreen!).ChallengeButton);
        ChallengeWeakest();
        EndFight(isWin: true);
        var result = Assert.IsType<ArenaResultLayout>(TopScreen);
        // Together with the day before, this makes eight days, so now the season ends too, behind
        // the result screen.
        MoveClock(TimeSpan.FromDays(7));
        Game.Press(result.view.GetButton(ButtonRole.Claim).Button);
        for (var cycles = 0; cycles < 2; cycles++) TakePlaceReward();
        WaitFor<ChallengeListLayout>();
        Assert.Equal((0, 5, 2), (Points, Arena.Attempts.CountAttempts(), Arena.SeasonCycle.CycleNumber));
        ChallengeWeakest();
        WaitForFight();
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(8, 0.1)]
    public void An_early_Enter_in_the_menu_leaves_the_place_reward_open(int days, double seconds)
    {
        StartInMenu(Level);
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 600);
        MoveClock(TimeSpan.FromDays(days));
        Start();
        // Enter is timed from the first moment the main screen is both shown and initialized, with
        // the delay of each case added.
        Game.Host.Run(() => Frames.Until(() => Game.Find<MainLayout>() is { IsShowed: true, IsInitialized: true }));
        Game.Wait(seconds);
        Game.PressKey(Key.Enter);
        Game.Wait(5);
        Assert.IsType<ArenaRewardPopupLayout>(TopScreen);
    }

    [Fact]
    public void Medals_buy_an_article_of_the_arena_shop()
    {
        StartInMenu(Level);
        Game.Get<IRewardsService>().Receive([new ArenaCoinsReward(1000)], "test");
        Db.Instance.SyncUser();
        OpenArena();
        Game.Press(Game.Find<ArenaLayout>()!.view.GetInnerComponent(InnerComponentRole.BuyButton).GetButton(ButtonRole.ShopButton)
            .Button);
        Game.Wait(2);
        Assert.IsType<ShopLayout>(TopScreen);
        Game.Press(Game.Find<ActivityShopView>()!.OfferViews[0].simpleButton.Button);
        // Only checks that something was paid, so the test holds whatever the first article costs.
        Assert.True(Medals < 1000);
    }

    private int Medals => Game.Get<IRewardRepositoriesService>().GetBalance<ArenaCoinsReward>();

    private void OpenArena()
    {
        Game.Press(Game.Find<ArenaMenuButton>()!.button);
        Game.Wait(1);
    }

    private void ChallengeWeakest() =>
        Game.Press(Opponents.GetMinCombatPowerMember()!.GetButton(ButtonRole.Challenge).Button);

    private void OpenOpponents()
    {
        OpenArena();
        Game.Press(Assert.IsType<ArenaLayout>(TopScreen).ChallengeButton);
    }

    // The replaced level is destroyed after the new one was built, and must not take the scenery with it.
    private void AssertGroundIsVisible() =>
        Assert.All(Game.Host.Scenes.FindAll<TileView>(), tile => Assert.True(tile.CurrentTileMesh.Object.IsActive));

    /// <summary>
    /// The active pause button marks the end of the intro. After at most 3600 frames the wait gives
    /// up; the extra second lets the fight get going.
    /// </summary>
    private void WaitForFight()
    {
        Game.Host.Run(() => Frames.Until(() => Game.Find<ArenaCoreLayout>() is { PauseButton.IsActive: true }), maxFrames: 3600);
        Game.Wait(1);
    }

    /// <summary>Closes the offers that the menu shows first.</summary>
    private T WaitFor<T>() where T : BaseLayout
    {
        // Looks before it waits, so a screen that is already there returns at once; otherwise it
        // tries for ten rounds of a second.
        for (var i = 0; i < 10 && TopScreen is not T; i++)
        {
            // Other screens are left alone and only waited out, so an unexpected one makes the
            // assertion below fail.
            if (TopScreen is IOfferLayout) Game.PressEscape();
            Game.Wait(1);
        }
        return Assert.IsType<T>(TopScreen);
    }

    private void TakePlaceReward()
    {
        Game.Press(WaitFor<ArenaRewardPopupLayout>().view.GetButton(ButtonRole.Rewards).Button);
        Game.Wait(1);
    }

    /// <summary>
    /// Waits for the fight to begin, then decides it by message instead of playing it. Four seconds
    /// later callers expect the result screen on top.
    /// </summary>
    private void EndFight(bool isWin)
    {
        WaitForFight();
        Game.Host.Broker.Publish(new DebugWinOrLoseData(isWin));
        Game.Wait(4);
    }
}
