/*
 * Plays arena fights through the running game, from the menu to the screen that follows the fight.
 * StartFight brings a battle up, a published DebugWinOrLoseData ends it, and WaitFor runs frames
 * until the expected layout is shown. Points and attempts are then read from the arena facade.
 * Some tests break a step on purpose, by reloading, restarting or throwing while a layout is
 * instantiated, and check where the player ends up and what it costs.
 */
using Skirmish.Arena;
using Skirmish.Battle.Map;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Game.Tests.App;
using Skirmish.Playtest;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Arena;

/// <summary>The way of a fight through the game loop. The fight is started and ended without pointer.</summary>
public sealed class ArenaPipelineTests : MenuJourneyTest
{
    private IArenaFacade Arena => Game.Get<IArenaFacade>();
    private int Points => Arena.Leaderboard.GetMemberData(Arena.PlayerId).ArenaPoints;

    [Fact]
    public void Fight_leads_over_its_result_to_the_arena()
    {
        StartInMenu(level: 12);
        foreach (var isWin in new[] { true, false })
        {
            var before = Points;
            var id = StartFight();
            var power = Arena.Leaderboard.GetMemberData(id).CombatPower;
            // Comparing the distinct values with a single number shows that the enemies in the
            // scene share one combat power, the one the leaderboard lists for this opponent.
            Assert.Equal([power], Game.Host.Scenes.Find<LevelBehaviour>()!.EnemiesCombatPower.Values.Distinct());
            // Worked out before the fight ends, while the ladder is unchanged. Lose points are
            // added like win points, so they carry their own sign, and the total stops at 0.
            var expected = Math.Max(0, before + (isWin ? Arena.GetWinPoints(id) : Arena.GetLosePoints(id)));
            Game.Host.Broker.Publish(new DebugWinOrLoseData(isWin));
            WaitFor<ArenaResultLayout>().Hide();
            WaitFor<ArenaLayout>();
            Assert.Equal(expected, Points);
        }
        // Both the win and the loss use up an attempt: 5 at the start, 3 after two fights.
        Assert.Equal(3, Arena.Attempts.CountAttempts());
    }

    [Fact]
    public void Interrupted_fight_costs_no_attempt()
    {
        StartInMenu(level: 12);
        StartFight();
        Game.Service<IGamePipelineManager>().ReloadPipeline();
        WaitFor<MainLayout>();
        Assert.Null(Arena.CurrentFightData);
        Assert.Equal((5, 0), (Arena.Attempts.CountAttempts(), Points));
    }

    [Fact]
    public void Fight_left_by_quitting_the_game_is_lost()
    {
        StartInMenu(level: 12);
        // The expected sum below has no floor at 0, so the player needs enough points beforehand
        // to cover the loss.
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 100);
        var expected = 100 + Arena.GetLosePoints(StartFight());
        Restart();
        Assert.Null(Arena.CurrentFightData);
        Assert.Equal((4, expected), (Arena.Attempts.CountAttempts(), Points));
    }

    [Fact]
    public void Garage_that_cannot_open_after_a_fight_leads_to_the_menu()
    {
        StartInMenu(level: 12);
        StartFight();
        // Attached only now, so that the start in the menu and the fight itself run undisturbed.
        Game.Host.Assets.Instantiating += FailGarage;
        Game.Host.Broker.Publish(new DebugWinOrLoseData(IsWin: true));
        var result = WaitFor<ArenaResultLayout>();
        Game.Wait(2);
        Game.Press(result.view.GetButton(ButtonRole.GarageButton).Button);
        WaitFor<MainLayout>();
        Assert.Contains("No garage", Assert.Single(Game.Errors));
        Game.Errors.Clear();

        static void FailGarage(SceneObject root)
        {
            if (root.GetComponent<GarageLayout>() != null) throw new InvalidOperationException("No garage");
        }
    }

    [Fact]
    public void Place_rewards_that_cannot_be_shown_do_not_block_the_way_to_the_opponents()
    {
        StartInMenu(level: 12);
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 600);
        StartFight();
        // Lets the day end while the fight is still running, so that the place rewards of that day
        // are due once the result is closed.
        MoveClock(TimeSpan.FromDays(1));
        Game.Host.Assets.Instantiating += root =>
        {
            if (root.GetComponent<ArenaRewardPopupLayout>() != null) throw new InvalidOperationException("No popup");
        };
        Game.Host.Broker.Publish(new DebugWinOrLoseData(IsWin: true));
        WaitFor<ArenaResultLayout>().Hide();
        WaitFor<ChallengeListLayout>();
        // The rewards count as claimed although their popup failed; otherwise they could come up
        // again and block the way each time.
        Assert.False(Arena.DailyCycle.HasUnclaimedRewards());
        Assert.Contains("No popup", Assert.Single(Game.Errors));
        Game.Errors.Clear();
    }

    [Fact]
    public void Fight_that_fails_to_start_is_explained_and_costs_no_attempt()
    {
        StartInMenu(level: 12);
        var messages = new List<string>();
        Game.Host.Log.Written += entry => messages.Add(entry.Text);
        Game.Host.Assets.Instantiating += root =>
        {
            if (root.GetComponent<ArenaCoreLayout>() != null) throw new InvalidOperationException("No HUD");
        };
        // The StartFight helper is no use here, because it waits for a started level and demands
        // the very layout that fails.
        Arena.StartFight(Arena.ChallengeListManager.GetFightList()[^1].Id);
        Game.Host.Run(() => Frames.Until(() => Game.Errors.Count > 0), maxFrames: 1200);
        WaitFor<MainLayout>();
        Assert.Contains("The season has ended. Choose a new opponent.", messages);
        Assert.Equal(5, Arena.Attempts.CountAttempts());
        Game.Errors.Clear();
    }

    private string StartFight()
    {
        var id = Arena.ChallengeListManager.GetFightList()[^1].Id;
        Arena.StartFight(id);
        // Waiting for IsLevelStarted matters: a result published earlier would meet a level that
        // is still loading.
        Game.Host.Run(() => Frames.Until(() => Game.Find<LevelBehaviour>() is { IsLevelStarted: true }), maxFrames: 1200);
        Assert.NotNull(Game.Find<ArenaCoreLayout>());
        return id;
    }

    /// <summary>Closes the offers that open before it.</summary>
    private T WaitFor<T>() where T : BaseLayout
    {
        // An offer can open at any moment, so one is hidden on each check and not just once. T
        // should therefore not be an offer itself. A layout that exists but is not shown yet does
        // not end the wait.
        Game.Host.Run(
            () => Frames.Until(() =>
            {
                Game.Find<BaseOfferLayout>()?.Hide();
                return Game.Find<T>() is { IsShowed: true };
            }),
            maxFrames: 1200);
        return Game.Find<T>()!;
    }
}
