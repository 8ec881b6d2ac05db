/*
 * Each test plays in a GameSession on a temporary user folder that lasts as long as the test, so a
 * further StartGame acts like a restart with the saved progress. StartGame also collects the
 * reported starts and ends of levels in two lists, which go on across restarts. Most battles are
 * decided by EndBattle, which publishes the outcome instead of fighting. WaitFor connects the
 * steps: it returns the next screen, or fails if that is missing or an error was logged.
 */
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Startup;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Publisher;
using Skirmish.Publisher.Ads;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Shop.Payments;

namespace Skirmish.Game.Tests.App;

/// <summary>Journeys through the campaign, from a new profile.</summary>
public sealed class GameLoopTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private readonly List<StartLevelData> reportedStarts = [];
    private readonly List<LevelCompletionType> reportedEnds = [];
    /// <summary>
    /// Null until StartGame has run, so every test has to begin with it, directly or through
    /// WinLevelSevenAndPostponeRating.
    /// </summary>
    private GameSession game = null!;

    private static User Me => Db.Instance.User.Value;

    public void Dispose()
    {
        // The game ends first, because it may still have files open in the folder.
        game.Dispose();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Player_wins_claims_loses_and_finds_the_progress_after_a_restart()
    {
        StartGame();
        var startCoins = Me.Coins;
        Assert.Equal(BattleOutcome.Won, new BattlePlayer(game).Play().Outcome);
        var win = WaitForWinScreen();
        // The reward is already among the coins when the screen appears, so the difference to the
        // start is what the screen must show.
        var coins = Me.Coins;
        Assert.Equal(("LEVEL 1", $"+{coins - startCoins}"), (win.levelNameText.Text, win.levelRewardText.Text));
        game.Tap(win.noThanksButton);

        PlayFromMenu();
        EndBattle(isWin: false);
        game.Tap(WaitFor<LoseLayout>().menuButton);
        PlayFromMenu();
        // Two ends for three battles: the third is still running, and the restart below abandons
        // it. The loss did not raise the level, so level 2 comes up again.
        Assert.Equal([LevelCompletionType.Win, LevelCompletionType.Lose], reportedEnds);

        StartGame();
        PlayFromMenu();
        Assert.Equal("LEVEL 2", game.Find<CoreLayout>()!.levelNameText.Text);
        Assert.Equal(coins, Me.Coins);
    }

    [Fact]
    public void Reported_level_start_has_no_army_of_the_player_or_the_neutral_side_among_the_enemies()
    {
        StartGame();
        game.Tap(WaitFor<CoreLayout>().restartButton);
        WaitFor<CoreLayout>();
        var players = Db.Instance.Content.PlayersSettings;
        // The expected enemies are the configured sides without the player and the neutral side,
        // in the order of the configuration, which the reports must keep.
        var enemies = players.Settings.Select(side => side.Id).Except([players.PlayerId, players.NeutralId]).ToArray();
        Assert.Equal(enemies, reportedStarts[0].EnemyUnits!.Keys);
        Assert.Equal(enemies, reportedStarts[0].EnemiesCombatPower!.Keys);
    }

    [Fact]
    public void First_level_repeats_without_the_menu_after_a_loss_or_a_restart()
    {
        StartGame();
        EndBattle(isWin: false);
        game.Tap(WaitFor<LoseLayout>().nextButton);
        // The time played decides how a restart is reported: after 1 second as Restart, after 15
        // seconds as LoseRestart.
        foreach (var seconds in new[] { 1, 15 })
        {
            var hud = WaitFor<CoreLayout>();
            game.Wait(seconds);
            game.Tap(hud.restartButton);
        }

        Assert.Equal("LEVEL 1", WaitFor<CoreLayout>().levelNameText.Text);
        Assert.Equal([LevelCompletionType.Lose, LevelCompletionType.Restart, LevelCompletionType.LoseRestart], reportedEnds);
    }

    /// <summary>The last case repeats the campaign.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(16, "rating", "ad", "ad")]
    [InlineData(300, "rating", "ad", "ad")]
    public void Lost_level_is_tried_again_without_the_menu_after_the_usual_interruption(int level, params string[] expected)
    {
        StartGame();
        // The level is changed in the running game, and the start after it loads that level from
        // the save.
        game.SkipToLevel(level);
        StartGame();
        new CampaignPlayer(game) { VisitsGarage = false }.EnterNextBattle();
        // With an interval of 0, the time since the last ad cannot hold back the next one.
        GameSettings.Current = GameSettings.Current with { InterstitialIntervalSeconds = 0 };
        var menus = 0;
        var interruptions = new List<string>();
        // Counting begins inside the battle, so the menu on the way there is left out. The count
        // must stay 0 during the retries and reach 1 at the end.
        game.Host.Broker.Receive<OpenMainMenuEvent>().Subscribe(_ => menus++);

        // Two retries and the way to the menu make three losses, each with at most one
        // interruption. At level 16 these are the rating, an ad and another ad, while level 2 has
        // none.
        for (var retry = 0; retry < 2; retry++)
        {
            EndBattle(isWin: false);
            game.Tap(WaitFor<LoseLayout>().nextButton);
            EndInterruption();
            Assert.Equal($"LEVEL {level}", WaitFor<CoreLayout>().levelNameText.Text);
            Assert.Equal((0, level), (menus, Me.CurrentLevelIndex));
        }
        EndBattle(isWin: false);
        game.Tap(WaitFor<LoseLayout>().menuButton);
        EndInterruption();
        WaitFor<MainLayout>();

        Assert.Equal(1, menus);
        Assert.Equal(expected, interruptions);
        Assert.Equal([level, level, level], reportedStarts.Select(start => start.LevelIndex));
        Assert.Equal(Enumerable.Repeat(LevelCompletionType.Lose, 3), reportedEnds);

        void EndInterruption()
        {
            // Gives an interruption 3 seconds to appear. If none does, nothing is recorded, and
            // the caller's comparison of the lists decides whether that is right.
            game.Wait(3);
            if (game.Find<CustomRateUsLayout>() is { } rating)
            {
                interruptions.Add("rating");
                game.Tap(rating.laterButton);
            }
            else if (game.Find<AdCard>() != null)
            {
                interruptions.Add("ad");
                game.Wait(5);
            }
        }
    }

    [Fact]
    public void Quitting_between_a_win_and_its_screen_keeps_the_win_and_grants_once()
    {
        StartGame();
        var startCoins = Me.Coins;
        EndBattle(isWin: true);
        var coins = Me.Coins;

        // The game restarts before the win screen was waited for. Equal coins afterwards show that
        // the reward was neither lost nor granted a second time.
        StartGame();
        game.Wait(3);
        Assert.True(coins > startCoins);
        Assert.Equal((2, coins), (Me.CurrentLevelIndex, Me.Coins));
    }

    [Fact]
    public void Skipped_ad_grants_nothing_and_a_watched_one_multiplies_the_reward()
    {
        StartGame();
        var startCoins = Me.Coins;
        EndBattle(isWin: true);
        var win = WaitForWinScreen();
        var reward = Me.Coins - startCoins;

        game.Tap(win.multiplierRewardButton);
        game.Tap(WaitFor<AdCard>().skipButton);
        game.Wait(1);
        Assert.Null(game.Find<NoConnectionLayout>());
        Assert.Equal(startCoins + reward, Me.Coins);

        game.Tap(win.multiplierRewardButton);
        game.Wait(6);
        game.Tap(WaitFor<AdCard>().closeButton);
        game.Wait(1);
        // The total includes the reward that was granted with the win. With a reward of 50 and a
        // multiplier of 3, the screen shows +150, but the ad adds just 100 to the coins.
        var total = reward * Db.Instance.Content.EconomicSettings.WinRewardMultiplier;
        Assert.Equal((startCoins + total, $"+{total}"), (Me.Coins, win.levelRewardText.Text));
        PlayFromMenu();
    }

    [Fact]
    public void Win_screen_keeps_showing_the_account_bonus_after_adding_it_to_the_coins()
    {
        StartGame();
        // The experience is added before the coins are noted, so the difference below contains
        // nothing but the win and its bonus.
        DataServiceFactory.UserService.AddReward(new AccountLevelExpReward(500), "");
        Db.Instance.SyncUser();
        var startCoins = Me.Coins;
        EndBattle(isWin: true);

        var win = WaitForWinScreen();

        Assert.Equal($"+{Me.Coins - startCoins}", win.levelRewardText.Text);
        // Without a bonus the comparison above would prove nothing, so this makes sure that there
        // was one.
        Assert.NotEqual("+0", win.bonusGoldRewardCountText.Text);
    }

    [Fact]
    public void Rating_request_after_the_seventh_win_leads_on_to_the_menu()
    {
        WinLevelSevenAndPostponeRating();
        PlayFromMenu();
        Assert.Equal("LEVEL 8", game.Find<CoreLayout>()!.levelNameText.Text);
    }

    [Fact]
    public void A_visit_to_the_garage_leads_back_to_the_menu_and_into_the_next_battle()
    {
        WinLevelSevenAndPostponeRating();
        // The second visit starts from a menu that was opened again after a battle.
        for (var visit = 0; visit < 2; visit++)
        {
            WaitFor<MainLayout>();
            var buttons = game.Find<BottomButtonsWrapper>()!;
            game.Tap(buttons[MenuButtonType.Garage].Button);
            game.Tap(WaitFor<GarageLayout>().GetCardById("Tank")!.Object.GetComponent<CardView>()!.card.Button);
            game.Tap(WaitFor<CardLayout>().closeButtons[0]);
            game.Wait(0.5);
            game.Tap(buttons[MenuButtonType.Main].Button);
            PlayFromMenu();
            EndBattle(isWin: false);
            game.Tap(WaitFor<LoseLayout>().menuButton);
        }
    }

    [Fact]
    public void A_menu_that_cannot_be_built_ends_with_the_error_card()
    {
        StartGame();
        // A level after the first is needed, because a loss in the first level of a new profile
        // leads back to the battle without the menu.
        game.Host.Run(() => DataServiceFactory.UserService.SetLevelIndex(3, isTutorial: true));
        StartGame();
        PlayFromMenu();
        EndBattle(isWin: false);
        // The screen is awaited before the null entry is added, since WaitFor fails on a logged
        // error. The entry then breaks the building of the menu.
        var defeat = WaitFor<LoseLayout>();
        ((IList<UserLevelChest>)Me.AvailableLevelChests.LevelChests).Add(null!);

        game.Tap(defeat.menuButton);
        // A plain wait, because WaitFor would fail on the very error that is expected here.
        game.Wait(20);

        Assert.NotNull(game.Find<StartupErrors>());
    }

    [Fact]
    public void A_battle_whose_report_fails_still_counts_as_played()
    {
        StartGame();
        // This subscriber throws while the end of the level is being reported.
        game.Host.Broker.Receive<CompleteLevelEventData>().Subscribe(_ => throw new InvalidOperationException());
        EndBattle(isWin: false);
        // WaitFor still demands an empty error list here, so the failing report has to come after
        // the tap. From then on the test uses plain waits.
        game.Tap(WaitFor<LoseLayout>().nextButton);
        game.Wait(5);
        Assert.Single(game.Errors);
        Assert.Equal(LevelCompletionType.Lose, game.Get<ILevelInfo>().PreviousLevelInfo.LevelCompletionType);
    }

    private void StartGame()
    {
        // The old session ends before the new one opens the same folder. The fixed seed keeps the
        // chance in the game the same from run to run.
        game?.Dispose();
        game = new GameSession(Program.Options with { UserFolder = folder.FullName, Seed = 1 });
        // Each session has its own broker, so the lists must be subscribed again after every
        // start.
        game.Host.Broker.Receive<StartLevelData>().Subscribe(reportedStarts.Add);
        game.Host.Broker.Receive<CompleteLevelEventData>().Subscribe(end => reportedEnds.Add(end.LevelCompletionType));
    }

    private void WinLevelSevenAndPostponeRating()
    {
        StartGame();
        // Skipping sets up the level without fighting, and one win at level 7 is then enough to
        // bring up the rating request.
        game.SkipToLevel(7);
        StartGame();
        PlayFromMenu();
        EndBattle(isWin: true);
        game.Tap(WaitForWinScreen().noThanksButton);

        var rating = WaitFor<CustomRateUsLayout>();
        game.Wait(2);
        game.Tap(rating.laterButton);
    }

    private void PlayFromMenu()
    {
        game.Tap(WaitFor<MainLayout>().PlayButton);
        WaitFor<CoreLayout>();
    }

    private void EndBattle(bool isWin)
    {
        game.Host.Broker.Publish(new DebugWinOrLoseData(isWin));
        game.Wait(0.2);
    }

    private WinLayout WaitForWinScreen()
    {
        var screen = WaitFor<WinLayout>();
        game.Wait(3);
        return screen;
    }

    /// <summary>Also waits for the show animation, and fails on a logged error.</summary>
    private T WaitFor<T>() where T : class
    {
        // The limit of 10 seconds is measured on the clock of the game. When it runs out, the type
        // check at the end fails on null, but a logged error is reported before that, as the
        // likelier cause.
        for (var start = game.Seconds; game.Find<T>() == null && game.Seconds - start < 10;) game.Wait(0.1);
        game.Wait(0.5);
        Assert.Empty(game.Errors);
        return Assert.IsType<T>(game.Find<T>());
    }
}
