/*
 * Feeds levels with faulty or unusual data to the real loader, and disposes, replays and restarts
 * levels at awkward moments. Most tests draw a map, turn it into level data, patch that data where
 * the drawing cannot express the case, and open it as Level. The inherited error list then shows
 * what was logged while the game was stepped.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Bonuses;
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Projectiles;
using Skirmish.Data.Levels;
using Skirmish.Framework.Pools;
using Skirmish.Levels;

namespace Skirmish.Game.Tests.Battle.Flow;

public sealed class BadLevelTests : RunningBattleTest
{
    [Fact]
    public void Faulty_elements_are_logged_with_their_location_and_the_rest_can_be_won()
    {
        var data = new LevelDrawing("test", """
            A: TankFactory player 30
            C: Castle neutral 1
            R: Rock red 1
            X: TankFactory nobody 0
            K: Barricade 0
            W: waypoint
            boss: Dragon red 9 patrols W X
            boss: Juggernaut red 9 patrols W W
            ai: stranger waits 1s
            A K C R X W
            """).ToLevel();
        // Appended behind the drawing's own script, so it is AI script 2 in the messages, which
        // count from one.
        var script = JsonConvert.DeserializeObject<CoreLevelData>("""
            {"t":[],"iaa":[{"key":"default","o":{"id":"red"},"a":[{"key":"dance"}]}]}
            """)!;
        // One rock lies outside the map and the other on the tile of building A; the bridge has
        // one end without a tile.
        data = data with
        {
            Obstacles = [new("Rock", new Hex(9, 9)), new("Rock", new Hex(0, 0))],
            TilesConnectorData = [new("Bridge", new Hex(0, 0), new Hex(9, 9))],
            IndividualsAiActionsData = [.. data.IndividualsAiActionsData, .. script.IndividualsAiActionsData],
        };
        Level = Host.Run(() => SingleLevel.Open(data));
        Host.Step(2);

        // Hexes are written with three coordinates that add up to zero, so the third tile of the
        // row is 2:0:-2 and (9, 9) becomes 9:9:-18.
        string[] expected =
        [
            "'dance' not found", "AI script 1 of the level is skipped: unknown owner \"stranger\"",
            "Action 1 of AI script 2 cannot be read",
            "\"Castle\" at hex 2:0:-2", "\"Rock\" at hex 3:0:-3",
                "4:0:-4 is neutral: unknown owner \"nobody\"",
            "\"Bridge\" at hex 0:0:0", "9:9:-18 is skipped: there is no tile", "0:0:0 is skipped: the tile is occupied",
            "Dragon", "route is empty",
        ];
        // Compares pairwise by substring, so the number and the order of the messages are fixed
        // but not their full wording.
        Assert.Equal(expected, Errors, (part, error) => error.Contains(part));
        // Needed because WaitUntil fails on any recorded error, including the expected ones above.
        Errors.Clear();
        Level.Subscribe<ILevelCompleteData>(result => EventLog.Add($"{result.IsWin}"));
        // The castle and the rock were dropped, so index 1 is X, which has fallen back to neutral.
        // Taking it wins the level.
        Send(Building(0), Building(1));
        WaitUntil(() => EventLog is ["True"]);
    }

    [Fact]
    public void Building_without_a_maximum_power_still_grows()
    {
        var data = new LevelDrawing("test", "A: TankFactory player 5\nB: TankFactory red 5\n\nA . B").ToLevel();
        // The maximum is set to zero on the finished data; zero must not act as a cap that stops
        // growth at 5.
        data = data with { Buildings = [.. data.Buildings.Select(building => building with { MaxPower = 0 })] };
        Level = Host.Run(() => SingleLevel.Open(data, setup: new SingleLevelSetup { Ai = null }));

        WaitUntil(() => Building(0).Power.Value > 5);
    }

    [Fact]
    public void Level_disposed_during_its_intro_ends_the_start_without_an_error()
    {
        var start = Host.Run(new SingleLevelSetup().CreateStartData);
        Level = Host.Run(() => SingleLevel.Load("two_enemies", biome: null, pools: null));
        // Kept without awaiting, so that one step later the start is still in progress when the
        // level is disposed.
        var starting = Level.StartLevel(start);
        Host.Step();

        Level.Dispose();
        Wait(3);

        // Rules out a start that is still pending, as well as one that ended in an exception or a
        // cancellation.
        Assert.True(starting.IsCompletedSuccessfully);
        Assert.False(Level.IsLevelStarted);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_level_runs_against_the_AI_without_errors()
    {
        foreach (var key in Host.Assets.KeysWithLabel("levels").Where(key => key.EndsWith(".json")))
        {
            Level = Host.Run(() => SingleLevel.Open(Path.GetFileNameWithoutExtension(key)));
            Wait(45);
            // Errors are not cleared between levels, so the loop has to stop at the first failure
            // for the key to name the right level.
            Assert.True(Errors.Count == 0, $"{key}: {Errors.FirstOrDefault()}");
        }
    }

    [Fact]
    public void Restarting_in_mid_fight_leaves_no_squads_shots_or_drones_behind()
    {
        // The same pools serve all three battles, as they do when a player restarts, so leftovers
        // of one battle would show up in the next.
        var pools = new ObjectPoolsService();
        new CorePoolsInitializable(pools).Initialize();
        var data = new LevelDrawing("test", """
            A: TankFactory player 30
            T: RocketTower red 20 shot 5
            E: TankFactory red 20
            D: DroneBonus range 3
            W: waypoint
            X: waypoint
            boss: Stomper red 30 patrols W X
            ai: red sends E to D
            A . . W . X T E D
            """).ToLevel();
        var start = Host.Run(new SingleLevelSetup { Ai = null }.CreateStartData);
        Level = Host.Run(() => SingleLevel.Open(data, pools: pools));
        for (var battle = 0; battle < 3; battle++)
        {
            Send(Building(0), Building(1));
            Wait(4);
            // Makes sure the boss is out before the restart, otherwise the checks below would
            // prove little.
            Assert.Contains(Squads, squad => squad.Type == DamageableType.Boss);
            // Sets the map up again without starting it, so squads or shots found before
            // StartLevel can only come from the old battle.
            Host.Run(() => Level.Initialize(new LevelBehaviour.Data(data, pools)));
            Wait(1);
            Assert.Empty(Host.Scenes.FindAll<Unit>(includeInactive: true));
            Assert.Empty(Host.Scenes.FindAll<ProjectileBehaviour>(includeInactive: true));
            // The map has one drone bonus, so a second drone would be a leftover. Inactive objects
            // are included to catch those that were merely hidden.
            Assert.Single(Host.Scenes.FindAll<DefenderDrone>(includeInactive: true));
            Host.Run(() => Level.StartLevel(start));
        }
        Assert.Empty(Errors);
    }
}
