/*
 * Plays the race through the menu and its screens in a running game. StartRace enters the menu,
 * selects a stage and lets the simulated player join, after which tests win battles or set
 * progress directly, move the clock, restart and read both the race state and what the screens
 * show. The race, stage and menu button are looked up on each use, so after a restart they lead to
 * the current objects, while a value kept in a local variable stays with the old ones.
 */
using Skirmish.Data.Rewards;
using Skirmish.Engine.Input;
using Skirmish.Events.Race;
using Skirmish.Events.Race.Stages;
using Skirmish.Framework.Datetime;
using Skirmish.Game.Tests.App;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Events;

public sealed class RaceJourneyTests : MenuJourneyTest
{
    private RacePlayer Player => new(Game);
    private IRaceEvent Race => Player.Race!;
    private RaceEventStageProcessor Stage => Race.CurrentStage;
    /// <summary>
    /// The lookup gives null when the menu has no race button, despite the exclamation mark. One
    /// test relies on this to show that the button is gone.
    /// </summary>
    private RaceEventMainButton MenuButton => Game.Find<RaceEventMainButton>()!;
    private string ButtonText => MenuButton.view.GetText(TextRole.Start).Value;

    [Fact]
    public void Won_stage_pays_once_and_leads_to_the_next_island()
    {
        StartRace();
        var goal = Stage.Parameters.LevelCount;
        WinBattle();
        Assert.Equal("+1", MenuButton.notificationText.Text);
        Restart();
        Assert.Equal(1, Stage.Progress);
        var reportedWins = 0;
        // The handler reads the statistics at the moment the stage completes, which requires the
        // last win to be counted before the event is raised. It is attached after the restart
        // because the restart replaces the stage.
        Stage.StageCompleted += (_, _) =>
            reportedWins = Race.AnalyticsWrapper.AnalyticsRepository.AnalyticsData.CurrentStageLevelStats.CompletedCount;
        // Counting starts at 1 because one battle was already won before the restart.
        for (var wins = 1; wins < goal; wins++) WinBattle();
        Assert.Equal(("CLAIM", goal), (ButtonText, reportedWins));
        // Taken after the last battle, so that coins earned in battles do not blur the sum paid by
        // the chest.
        var expectedCoins = Me.Coins + Stage.Parameters.Rewards.OfType<CoinReward>().Sum(reward => reward.Amount);

        Game.Press(MenuButton.Button);
        Player.ClaimChest();

        Assert.NotNull(Game.Find<RaceEventWelcomeLayout>());
        Assert.Equal(expectedCoins, Me.Coins);
        Restart();
        Assert.Equal((1, false, "START", expectedCoins), (Race.CurrentStageIndex, Stage.IsStarted, ButtonText, Me.Coins));
    }

    [Fact]
    public void Race_that_the_player_joins_alone_is_not_introduced_later()
    {
        StartRace();
        Assert.False(Race.IsFirstLaunch);
    }

    [Fact]
    public void Helicopter_flies_from_where_the_screen_last_showed_it()
    {
        OpenWhileHelicoptersFly();
        var slider = Game.Find<RaceEventLayout>()!.PlayerLine.slider;
        var step = 1f / Stage.Parameters.LevelCount;
        // The flight has to begin at the one level shown last time and not at zero. With a goal of
        // 10 levels the slider would be between 0.1 and 0.15 shortly after opening and at 0.2 once
        // the flight has ended.
        Assert.InRange(slider.Value, step, 1.5f * step);
        Game.Wait(2);
        Assert.Equal(2 * step, slider.Value, tolerance: 0.001f);
    }

    [Fact]
    public void Escape_closes_the_screen_while_helicopters_fly()
    {
        OpenWhileHelicoptersFly();
        Game.PressKey(Key.Escape);
        Game.Wait(0.5);
        Assert.Null(Game.Find<RaceEventLayout>());
    }

    [Fact]
    public void Timed_out_stage_restarts_at_the_first_island()
    {
        StartRace(stageIndex: 1);
        // The clock moves by exactly the limit, which is enough to end the stage.
        MoveClock(TimeSpan.FromSeconds(Stage.Parameters.TimeToLoose));

        Game.Press(MenuButton.Button);
        Game.Wait(2);
        var screen = Game.Find<RaceEventLayout>()!;
        Assert.True(screen.loosePopup.IsActive);
        // When time runs out, a line other than the player's must stand at the finish, so that the
        // loss has a visible winner.
        Assert.Contains(screen.raceEventLines, line => line != screen.PlayerLine && line.slider.Value == 1);
        Player.Restart();
        Player.StartStage();

        Assert.Equal((0, true, false), (Race.CurrentStageIndex, Stage.IsStarted, Stage.IsCompleted));
    }

    [Fact]
    public void Button_shows_a_loss_when_the_player_finishes_too_late()
    {
        StartRace();
        // One level short of the goal, so the battle below reaches it, but after the time limit.
        // The button must show the loss and not offer a claim.
        Stage.ChangeProgress(Stage.Parameters.LevelCount - 1);
        MoveClock(TimeSpan.FromSeconds(Stage.Parameters.TimeToLoose));

        WinBattle();

        Assert.Equal("LOST", ButtonText);
    }

    [Fact]
    public void End_of_the_race_during_a_claim_still_shows_the_rewards()
    {
        StartRace();
        Stage.ChangeProgress(Stage.Parameters.LevelCount);
        Game.Press(MenuButton.Button);
        Game.Wait(2);
        // Kept because the Race property no longer leads to this race once it has ended.
        var ended = Race;
        var coins = Me.Coins;

        Game.PressKey(Key.Enter);
        // The jump lands one minute after the end and follows the key press directly, so the race
        // ends while the claim is still running.
        MoveClock(ended.EndActivityTime.AddMinutes(1) - Game.Get<IDatetimeService>().Now);

        Assert.False(ended.IsActive);
        Assert.NotNull(Game.Find<RewardsLayout>());
        Assert.Null(Game.Find<RaceEventLayout>());
        Assert.True(Me.Coins > coins);
        new CampaignPlayer(Game).ReturnToMenu();
        Assert.Null(MenuButton);

        // Opening the screen for a race that has ended must make it close by itself.
        Game.Get<UiController>().LoadLayout<RaceEventLayout, RaceEventLayoutData>(new(ended));
        Game.Wait(1);
        Assert.Null(Game.Find<RaceEventLayout>());
    }

    [Fact]
    public void Stage_survives_a_clock_set_back_and_a_long_absence_starts_a_new_race()
    {
        StartRace(stageIndex: 1);
        Stage.ChangeProgress(1);
        MoveClock(TimeSpan.FromDays(-3));
        Restart();
        Game.Press(MenuButton.Button);
        Assert.Equal((1, 1, false), (Race.CurrentStageIndex, Stage.Progress, Stage.IsCompleted));

        // Without waiting, the running game gets no time to react to the jump, so the expired race
        // is dealt with at the next start.
        MoveClock(TimeSpan.FromDays(100), waitSeconds: 0);
        Restart();
        Game.Wait(1);

        Assert.Equal((0, false), (Race.CurrentStageIndex, Stage.IsStarted));
        Assert.Equal(2, Race.AnalyticsWrapper.AnalyticsRepository.AnalyticsData.EventCycleNumber);
        Assert.Equal("START", ButtonText);
    }

    /// <summary>
    /// The first visit lasts two seconds so that the screen shows one level and remembers it.
    /// Progress then rises to two and the screen is opened again for just 0.2 seconds, which leaves
    /// the caller in the middle of the flight.
    /// </summary>
    private void OpenWhileHelicoptersFly()
    {
        StartRace();
        Stage.ChangeProgress(1);
        Stage.Refresh();
        Game.Press(MenuButton.Button);
        Game.Wait(2);
        Game.Press(Game.Find<RaceEventLayout>()!.view.GetButton(ButtonRole.Back).Button);
        Stage.ChangeProgress(2);
        Stage.Refresh();
        Game.Tap(MenuButton.Button);
        Game.Wait(0.2);
    }

    private void StartRace(int stageIndex = 0)
    {
        StartInMenu(level: 15);
        // The stage is chosen before the player acts, because ClaimAll is what starts the current
        // stage. The assertion stops a test whose race never began.
        Race.ChangeStage(stageIndex);
        Player.ClaimAll();
        Assert.True(Stage.IsStarted);
    }
}
