/*
 * Plays whole practice battles and checks what a player would notice: equal results for equal
 * seeds, restarting, pausing, losing window focus, fitting of the map, prices and the owner bars.
 * Each test gets its own GameSession from Start and disposes it at the end. It drives the session
 * with taps, swipes, Escape and simulated waiting, then reads the outcome from live behaviours
 * found in the scene, from the host, or from static state such as Db.Instance and GameTime. Input
 * takes effect over simulated time, so most checks follow a wait.
 */
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Framework.Audio;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Menu;

namespace Skirmish.Game.Tests.Battle.Flow;

public sealed class WholeBattleTests
{
    [Fact]
    public void Same_seed_gives_the_same_battle()
    {
        // Seed 1 is played twice, so the first two durations must be equal to the last digit.
        // Seeds 2 and 3 fill the slice from index 2. Each session is disposed before the next one
        // starts.
        double[] durations = [.. new[] { 1, 1, 2, 3 }.Select(seed =>
        {
            using var game = Start("rocket_star", seed);
            return new BattlePlayer(game).Play().Seconds;
        })];
        Assert.Equal(durations[0], durations[1]);

        // Two seeds can give the same duration by chance.
        Assert.Contains(durations[2..], duration => duration != durations[0]);
    }

    [Fact]
    public void Restarting_in_mid_fight_leaves_nothing_behind()
    {
        using var game = Start("cannon_crab");
        // The query is lazy, so the closing ToList is what plays the 50 rounds. Without it the
        // error check below would run before any battle.
        var counts = Enumerable.Range(0, 50).Select(_ =>
        {
            // The scene is searched again in each round, because a restart destroys the objects
            // found earlier, as the check on the old HUD shows.
            var buildings = game.Find<MapBehaviour>()!.Buildings.Values.ToLookup(building => building.Owner.Id);
            game.Swipe(buildings["player"].First().Transform.Position, buildings["red"].Last().Transform.Position);
            game.Wait(3);
            Assert.NotEmpty(game.Find<LevelBehaviour>()!.UnitsObserver.Units);
            var hud = game.Find<CoreLayout>()!;
            game.Tap(hud.restartButton);
            game.Wait(2);
            Assert.False(hud.IsAlive());
            return (
                Objects: game.Host.Scenes.FindAll<Component>(includeInactive: true).Count,
                Subscriptions: game.Host.EveryFrame.SubscriberCount + game.Host.EveryFixedStep.SubscriberCount,
                Sounds: game.Host.Sounds.VoiceCount);
        }).ToList();
        Assert.Empty(game.Errors);
        // Growth during the first five rounds is tolerated. From index 5 to index 49 the number of
        // components, subscriptions and voices must not change, so a leak of one object per
        // restart would show up as a difference of 44.
        Assert.Equal(counts[5], counts[^1]);
    }

    [Fact]
    public void Escape_cancels_a_drag_and_otherwise_pauses_the_battle_until_the_next_Escape()
    {
        using var game = Start("cannon_crab");
        var building = game.Find<MapBehaviour>()!.Buildings.Values.First(building => building.Owner.Id == "player");
        game.Host.Pointers.Press(0, Camera.Main!.WorldToScreen(building.Transform.Position).AsVector2());
        game.Wait(0.1);
        // The pointer is still down on the player's building here, so this Escape is used up by
        // the drag: no settings open and time keeps running at scale 1.
        game.PressEscape();
        Assert.Equal((false, 1), State());
        // The release ends the pointer press, so the next Escape finds no drag to cancel and
        // pauses instead.
        game.Host.Pointers.Release(0);

        game.PressEscape();
        Assert.Equal((true, 0), State());
        Assert.True(game.Find<SettingsLayout>()!.pauseNotice.IsActive);
        game.PressEscape();
        Assert.Equal((false, 1), State());
        Assert.Empty(game.Errors);

        (bool HasSettings, float TimeScale) State() => (game.Find<SettingsLayout>() != null, GameTime.Scale);
    }

    [Fact]
    public void A_battle_and_its_engine_sounds_stop_while_the_player_uses_another_window()
    {
        using var game = Start("two_enemies");
        var squads = game.Find<LevelBehaviour>()!.UnitsObserver;
        // A squad has to be on the map first. With none, both position strings would be empty and
        // the later check for movement could not succeed.
        game.Host.Run(() => Frames.Until(() => squads.Units.Any()));
        game.Wait(0.5);
        var loops = CountLoops();
        game.Host.IsFocused.Value = false;
        // The snapshot is taken one second after the focus is lost, so only changes after that
        // second count against the 120 seconds that follow.
        game.Wait(1);
        var positions = GetPositions();
        game.Wait(120);
        // Exactly one looping voice has to fall silent without focus; the other loops go on
        // playing.
        Assert.Equal((positions, loops - 1), (GetPositions(), CountLoops()));
        game.Host.IsFocused.Value = true;
        game.Wait(0.1);
        Assert.NotEqual(positions, GetPositions());
        Assert.Equal(loops, CountLoops());

        string GetPositions() => string.Join(' ', squads.Units.Select(squad => squad.Transform.Position));
        int CountLoops() => game.Host.Sounds.PlayingVoices.Count(voice => voice.IsLoop);
    }

    [Fact]
    public void The_whole_map_stays_visible_beside_the_paused_settings()
    {
        using var game = Start("boss_skull");
        game.Wait(2);
        // The values are copied into an array because ScreenXs is lazy and projects through the
        // current camera. An uncopied query would be compared with itself at the end.
        float[] before = [.. ScreenXs()];
        game.PressEscape();
        game.Wait(1);
        var dialogRow = game.Find<SettingsLayout>()!.pauseNotice.Transform;
        // The left edge of the pause notice, converted to screen pixels, is the right limit for
        // every building.
        Assert.All(ScreenXs(), x => Assert.InRange(x, 0, dialogRow.ToScreen(dialogRow.Rect.Min).X));

        // The map is fitted again after a resize.
        game.Resize(1920, 1080);
        // The size has to return to the one the battle started with, since the X values are
        // compared with the first ones to within a pixel.
        game.Resize();
        game.Wait(2);
        game.PressEscape();
        game.Wait(1);
        Assert.Equal(before, ScreenXs(), (a, b) => Math.Abs(a - b) < 1);

        IEnumerable<float> ScreenXs() => game.Find<MapBehaviour>()!.Buildings.Values
            .Select(building => Camera.Main!.WorldToScreen(building.Transform.Position).X);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Restart_stops_the_music_of_the_abandoned_battle(bool isPaused)
    {
        using var game = Start("boss_skull");
        var stops = 0;
        // The subscription comes before the tap, so the count covers every stop event the restart
        // publishes.
        game.Host.Broker.Receive<StopMusicEventData>().Subscribe(_ => stops++);

        if (isPaused) game.PressEscape();
        game.Tap(isPaused ? game.Find<SettingsLayout>()!.restartBattleButton : game.Find<CoreLayout>()!.restartButton);
        game.Wait(2);

        // Time must run at scale 1 in both cases, so a restart from the paused settings also has
        // to lift the pause.
        Assert.Equal((1, 1), (stops, GameTime.Scale));
        Assert.True(game.Find<CoreLayout>()!.restartButton.IsUsable);
    }

    [Theory]
    [InlineData(13, false)]
    [InlineData(15, true)]
    public void Late_restart_counts_as_a_defeat(int seconds, bool isDefeat)
    {
        using var game = Start("two_enemies");
        // A defeat is recognised by a change of this value, so it is read before the restart. The
        // limit lies between the two cases, 13 and 15 seconds.
        var enemyPower = DataServiceFactory.UserService.CurrentEnemyCombatPower().CombatPower;
        game.Wait(seconds);

        game.Tap(game.Find<CoreLayout>()!.restartButton);

        Assert.Equal(isDefeat, DataServiceFactory.UserService.CurrentEnemyCombatPower().CombatPower != enemyPower);
    }

    [Fact]
    public void Airstrike_costs_its_price_and_ignores_clicks_during_the_cooldown()
    {
        using var game = Start("two_enemies");
        var button = Assert.Single(game.Find<CoreLayout>()!.AbilitiesButtons).Button;
        var coins = Db.Instance.User.Value.Coins;
        // No squad has been waited for yet, and a tap at this point must cost nothing.
        game.Tap(button);
        Assert.Equal(coins, Db.Instance.User.Value.Coins);

        game.Host.Run(() => Frames.Until(() => game.Find<LevelBehaviour>()!.UnitsObserver.Units.Any()));
        // Two taps in a row may charge only one price; the second falls into the cooldown, which
        // must be over 1.1 seconds later.
        game.Tap(button);
        game.Tap(button);
        Assert.Equal(coins - button.CommanderAbility.Price, Db.Instance.User.Value.Coins);
        game.Wait(1.1);
        Assert.Equal(AbilityButton.State.Idle, button.CurrentState.Value);
    }

    [Fact]
    public void Owner_bars_are_filled_to_the_running_sum_of_the_shares()
    {
        using var game = Start("first_battle");
        var bars = game.Find<CoreLayout>()!.sharesBar.Bars;
        game.Wait(0.1);
        // Each bar is filled to its own share plus those before it: player 0.5, then red 0.5 +
        // 0.25 = 0.75. Violet is missing from the shares and must stay at 0 rather than take over
        // the 0.75.
        game.Host.Broker.Publish(new GameStateData(new Dictionary<string, float> { ["player"] = 0.5f, ["red"] = 0.25f }));
        game.Wait(0.5);
        Assert.Equal((0.5f, 0.75f, 0), (bars["player"].FillAmount, bars["red"].FillAmount, bars["violet"].FillAmount));
        Assert.DoesNotContain("neutral", bars.Keys);
    }

    /// <summary>
    /// Only the seed of the practice options is replaced. Tests that pass none share seed 1 and so
    /// replay the same battle; the caller disposes the session.
    /// </summary>
    private static GameSession Start(string level, int seed = 1) => new(Program.PracticeOptions(level) with { Seed = seed });
}
