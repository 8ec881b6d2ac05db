/*
 * Checks when a battle ends, who wins it and which reason is kept for a defeat. Levels are drawn
 * as text and opened with Open, which also collects each completion event in the results list.
 * Tests then send squads, or force a loss with DebugWinOrLoseData, and let simulated time pass
 * until a result arrives. Building numbers follow the row at the bottom of a drawing, not the
 * order of the declarations above it. A test that calls OpenLevel directly gets no results unless
 * it subscribes by itself.
 */
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Units.Damage;
using Skirmish.Data.Battles;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Framework.Audio;

namespace Skirmish.Game.Tests.Battle.Flow;

public sealed class WinAndLossTests : RunningBattleTest
{
    /// <summary>
    /// Filled by the subscription made in Open. xUnit creates a new instance for each test, so the
    /// list starts empty.
    /// </summary>
    private readonly List<CompleteLevelData> results = [];

    [Fact]
    public void Capturing_the_last_building_wins_and_stops_the_battle()
    {
        Open("""
            A: TankFactory player 20
            T: BuffTower neutral 2
            A . . T
            """);
        // All four subscribers write to one log, so the log keeps the order between different
        // event types. The later comparison is exact and also fails if one of them is published
        // twice.
        Host.Broker.Receive<HideUiEventData>().Subscribe(_ => EventLog.Add("hide"));
        Host.Broker.Receive<GameStateData>().Subscribe(_ => EventLog.Add("shares"));
        Host.Broker.Receive<StopMusicEventData>().Subscribe(_ => EventLog.Add("silence"));
        Host.Broker.Receive<CompleteLevelData>().Subscribe(_ => EventLog.Add("result"));
        // Pressing and releasing on the same building sends nothing and is the one failed swipe
        // expected below. The second press, moved to the tower, is the correct one.
        Press(Building(0).Transform.Position);
        Release();
        Press(Building(0).Transform.Position);
        Move(Building(1).Transform.Position);
        Release();
        WaitUntil(() => results.Count > 0);

        Assert.True(results.Single().IsWin);
        Assert.Equal(["player", "neutral"], results[0].Enemies);
        Assert.Equal([BuildingType.Factory, BuildingType.Shooting], results[0].OccupiedBuildingTypes.Select(held => held.Item1));
        Assert.Equal(["silence", "hide", "shares", "result"], EventLog);
        Assert.Equal(new LevelAnalyticsData(2, CorrectSwipesCount: 1, FailedSwipesCount: 1, 0, 0), Level.LevelAnalyticsData);
        // Read after the win: the factory must still have this power three seconds later, and the
        // forced loss must not add a second result.
        var power = Building(0).Power.Value;
        Host.Broker.Publish(new DebugWinOrLoseData(IsWin: false));
        Wait(3);
        Assert.Equal((power, 1), (Building(0).Power.Value, results.Count));
    }

    [Fact]
    public void Player_without_buildings_loses_only_with_the_last_squad()
    {
        Open("""
            A: TankFactory player 3
            E: TankFactory red 20
            N: TankFactory neutral 40
            E . A . . . . . . N
            """);
        // The row reads E, A, N, so building 0 is red, 1 is the player's and 2 is the neutral one.
        // This squad has a long way to go, which leaves time for red to take A behind it.
        var squad = Send(Building(1), Building(2));
        Wait(2);
        Send(Building(0), Building(1));
        WaitUntil(() => Building(1).Owner.Id == "red");
        // The short wait gives a premature defeat time to be reported before the list is checked.
        Wait(0.1);
        Assert.Empty(results);
        // Shares count buildings held by the sides: red has all of it and the player 0, although
        // the player's squad is still alive and the neutral factory stands.
        Assert.Equal(new Dictionary<string, float> { ["red"] = 1, ["player"] = 0 }, Level.CurrentGameState.Progress);

        WaitUntil(() => results.Count > 0);
        // Both parts must be false: the result is a loss, and the last squad is dead by then.
        Assert.False(results.Single().IsWin || squad.IsAlive);
    }

    [Theory]
    [InlineData(DefeatReason.SlowStart, 5, 1, 31, false)]
    [InlineData(DefeatReason.Other, 5, 20, 31, false)]
    [InlineData(DefeatReason.UndefendedBuildings, 40, 1, 0, true)]
    [InlineData(DefeatReason.Outnumbered, 40, 1, 0, false)]
    [InlineData(DefeatReason.Other, 5, 1, 0, false)]
    public void Defeat_has_a_reason(
        DefeatReason expected, int enemyPower, int neutralPower, double secondsToCapture, bool isArmyAway)
    {
        Open($"""
            E: TankFactory red {enemyPower}
            A: TankFactory player 10
            N: TankFactory neutral {neutralPower}
            F: TankFactory neutral 40
            E . A . N . . . . . . F
            """);
        // The 31 second cases capture N late. That gives SlowStart when N holds 1, but Other when
        // it holds 20, so a late capture alone does not decide the reason.
        Wait(secondsToCapture);
        Send(Building(1), Building(2));
        WaitUntil(() => Building(2).Owner.Id == "player");
        if (isArmyAway)
        {
            // The units go from N on the long way to F while red takes the nearby A. With the same
            // enemy power of 40, this turns Outnumbered into UndefendedBuildings.
            Send(Building(2), Building(3));
            Send(Building(0), Building(1));
            WaitUntil(() => Building(1).Owner.Id == "red");
        }
        // The loss is forced, so each case tests only the choice of the reason from the state
        // reached so far.
        Host.Broker.Publish(new DebugWinOrLoseData(IsWin: false));
        Assert.Equal(expected, Level.DefeatReason);
    }

    [Fact]
    public void Defeat_by_an_almost_beaten_boss_is_noticed()
    {
        Open("""
            A: TankFactory player 30
            X: waypoint
            Y: waypoint
            boss: Juggernaut red 100 patrols X Y after 0s
            A . . . . . . X . Y
            """);
        WaitUntil(() => Squads.Length > 0);
        // The boss is drawn with a power of 100, so 75 points of damage bring it close to defeat
        // without killing it.
        Squads.Single().TakeDamage(new ConcreteUnitsDamage(75), Squads.Single());
        Host.Broker.Publish(new DebugWinOrLoseData(IsWin: false));
        Assert.Equal(DefeatReason.BossAlmostBeaten, Level.DefeatReason);
    }

    [Fact]
    public void Enemy_squad_on_the_map_delays_the_win()
    {
        Open("""
            A: TankFactory player 30
            B: TankFactory player 30
            E: TankFactory red 3
            A . E . . . . . . B
            """);
        // Building 1 is red's E and building 2 the player's distant B. The squad is still on its
        // way when A captures E, so red has no building left but one squad.
        var enemy = Send(Building(1), Building(2));
        Wait(2);
        Send(Building(0), Building(1));
        WaitUntil(() => Building(1).Owner.Id == "player");
        Wait(0.1);
        Assert.True(enemy.IsAlive && results.Count == 0);
        // The pattern demands exactly one result and that it is a win.
        WaitUntil(() => results is [{ IsWin: true }]);
    }

    [Fact]
    public void Boss_that_has_not_appeared_delays_the_win_until_it_dies()
    {
        Open("""
            A: TankFactory player 30
            N: TankFactory neutral 1
            X: waypoint
            Y: waypoint
            boss: Juggernaut red 5 patrols X Y after 600s
            A N . . . . X . Y
            """);
        Host.Broker.Receive<BossCreatedData>().Subscribe(_ => EventLog.Add("boss"));
        Send(Building(0), Building(1));
        // Capturing N leaves no building to take, yet the battle must go on until the boss event
        // arrives and, after that, while the boss lives.
        WaitUntil(() => EventLog.Count > 0);
        Wait(2);
        Assert.Empty(results);
        Kill(Squads.Single());
        WaitUntil(() => results is [{ IsWin: true }]);
    }

    [Fact]
    public void Scripted_enemy_attacks_when_it_has_the_power()
    {
        Open("""
            A: TankFactory player 1/1
            E: TankFactory red 5
            ai: red waits 1s
            ai: red sends E to A at 8
            A . . E
            """);
        WaitUntil(() => Squads.Length > 0);
        // E starts at 5 and may attack only at 8, so a squad of exactly 8 shows that the script
        // waited for the factory to grow.
        Assert.Equal(8, Squads.Single().Power.Value);
        WaitUntil(() => results is [{ IsWin: false }]);
    }

    [Fact]
    public void Side_without_a_unit_of_a_factorys_type_sends_the_common_one()
    {
        var setup = new SingleLevelSetup { PlayerUnits = ["Badger"], Ai = null };
        OpenLevel("A: TankFactory player 5\nH: HelicopterFactory player 5\nN: TankFactory neutral 50\nA H . N", setup: setup);
        var data = Host.Run(setup.CreateStartData);
        // The level is started with only the first unit left in the player's set. The helicopter
        // factory then has no matching unit of its own and must fall back to the prefab named
        // Helicopter, while the tank factory keeps Badger.
        Host.Run(() => Level.StartLevel(data with { CurrentUnits = data.CurrentUnits.Take(1).ToDictionary() }));
        Assert.Equal(["Badger", "Helicopter"], new[] { 0, 1 }.Select(i => Building(i).GetPrefab(default)!.Object.Name));
    }

    [Fact]
    public void Throwing_subscribers_do_not_keep_the_result_from_the_others()
    {
        // OpenLevel is used instead of Open because Open would register the collector first. Here
        // it has to come after the throwing subscriber, to show that the exception does not stop
        // delivery. The two errors are one from the owner change and one from the completion.
        OpenLevel("A: TankFactory player 20\nE: TankFactory red 3\nA . E");
        Level.Subscribe<IOwnerChangedEventData>(_ => throw new InvalidOperationException());
        Level.Subscribe<ILevelCompleteData>(_ => throw new InvalidOperationException());
        Level.Subscribe<ILevelCompleteData>(result => results.Add((CompleteLevelData)result));
        Send(Building(0), Building(1));
        Wait(10);
        Assert.Equal((1, 2), (results.Count, Errors.Count));
    }

    private void Open(string drawing)
    {
        // OpenLevel replaces Level, so the subscription must come after it. The cast makes a test
        // fail if a completion event has another type.
        OpenLevel(drawing);
        Level.Subscribe<ILevelCompleteData>(result => results.Add((CompleteLevelData)result));
    }
}
