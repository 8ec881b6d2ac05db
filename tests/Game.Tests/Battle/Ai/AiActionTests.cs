/*
 * Runs AI actions and their handlers on small drawn levels and checks which building sends units
 * where. Open builds the map, hands it to the shared pathfinding, renews data and subscribes to
 * the unit factories, so it has to run before an action that reads the map. Each unit then adds a
 * line such as A>D to EventLog, with sender and target named by Letter. Read creates the actions
 * from JSON, and Host.Step advances the battle for those that need time.
 */
using Newtonsoft.Json;
using Skirmish.App;
using Skirmish.Battle.Ai;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Movement;
using Skirmish.Game.Tests.Battle.Map;

namespace Skirmish.Game.Tests.Battle.Ai;

/// <summary>The level runs no AI; each test invokes its actions for "red".</summary>
public sealed class AiActionTests : BattlefieldTest
{
    private const string Tanks = """[{"t":{"n":"TankFactory"}}]""";

    // Buildings are named by letter in reading order.
    private const string Field = """
        A: TankFactory red 30
        B: TankFactory red 10
        C: HelicopterFactory red 20
        D: TankFactory neutral 25
        E: TankFactory neutral 5
        F: TankFactory player 15

        A . . B . . C
         . . . . . .
        D . . E . . .
         . . . . . .
        . . . . . . F
        """;

    private readonly Pathfinding pathfinding = new();
    private readonly Owner red = new("red");
    private AiActionData data;

    /// <summary>
    /// The expected text keeps the order of sending. Attacks go to a building that is not red,
    /// accumulated power to a red one. With mpta at 25 the target is B, which has 10, and in the
    /// case without it A, which has 30.
    /// </summary>
    [Theory]
    [InlineData($$"""{"key":"attack_by_score_action","twt":{{Tanks}},"awt":{{Tanks}},"a":[{"w":1,"c":2}]}""", "A>E B>E")]
    [InlineData($$"""{"key":"attack_by_score_action","awt":{{Tanks}},"a":[{"w":1,"c":1}]}""", "A>D")]
    [InlineData("""{"key":"accumulate_power_action","bt":[{"t":{"n":"Heli"}}],"a":[{"w":1,"c":1}]}""", "A>C")]
    [InlineData($$"""{"key":"accumulate_power_action","bt":[],"a":[{"w":1,"c":9}]}""", "C>A B>A")]
    [InlineData($$"""{"key":"accumulate_power_passable_action","mpta":25,"bt":{{Tanks}},"a":[{"w":1,"c":2}]}""", "A>B C>B")]
    [InlineData($$"""{"key":"accumulate_power_passable_action","bt":{{Tanks}},"a":[{"w":1,"c":1}]}""", "C>A")]
    public void Immediate_actions_choose_senders_and_target(string json, string sent)
    {
        Open(Field);
        // These actions have to finish within the call, without waiting for a frame.
        Assert.True(Read(json).Invoke(data, default).IsCompletedSuccessfully);
        Assert.Equal(sent, string.Join(' ', EventLog));
    }

    /// <summary>
    /// Of red's two tank factories A is the stronger, with 30 against 10, so it is the one sender.
    /// The kind of target is left to chance, hence 30 runs on a fresh map each. D is the nearest
    /// target and also one of the random ones, so it has to come up most often.
    /// </summary>
    [Fact]
    public void Attack_sends_the_strongest_buildings_of_the_listed_types_to_a_random_or_the_nearest_target()
    {
        var action = Read($$"""{"key":"attack_action","ft":{{Tanks}},"a":[{"w":1,"c":1}]}""");
        for (var i = 0; i < 30; i++)
        {
            Open(Field);
            Host.Run(() => action.Invoke(data, default));
        }
        Assert.Equal(["A>D", "A>E", "A>F"], EventLog.Distinct().Order());
        Assert.Equal("A>D", EventLog.CountBy(sent => sent).MaxBy(count => count.Value).Key);
    }

    [Fact]
    public void Search_for_the_nearest_target_waits_while_the_battle_is_paused()
    {
        var action = Read($$"""{"key":"attack_action","ft":{{Tanks}},"a":[{"w":1,"c":1}]}""");
        Task search;
        // A random target is found at once and leaves nothing to pause, so the level is opened
        // again until the action takes the search that needs frames.
        do
        {
            Open(Field);
            // Removes the order of a previous round that ended at once.
            EventLog.Clear();
            search = action.Invoke(data, default);
        }
        while (search.IsCompleted);

        GameTime.Scale = 0;
        Host.Step(300);
        Assert.Empty(EventLog);
        GameTime.Scale = 1;
        Host.Step(300);
        Assert.Single(EventLog);
    }

    [Fact]
    public void Scripted_actions_run_in_order_and_wait_for_their_power()
    {
        Open(Field);
        // B starts with 10 and has to grow to 12 before it sends. A needs no power but still waits
        // behind it, which shows the order. The null entry and the one from F, which belongs to
        // the player, are passed over.
        BaseAiAction?[] script = [Scripted(1, 3, power: 12), null, Scripted(5, 3, power: 0), Scripted(0, 4, power: 0)];
        using var handler = StartHandler(new AiSettings(), script);
        Host.Step(60);
        Assert.Empty(EventLog);
        Host.Step(90);
        Assert.Equal(["B>D", "A>E"], EventLog);
    }

    /// <summary>
    /// None of these actions finds anything to send here. If the handler started the next cycle in
    /// the same frame each time, the loop would not end and Host.Step would not return.
    /// </summary>
    [Theory]
    [InlineData("""{"key":"empty_action"}""")]
    [InlineData("""{"key":"attack_by_score_action","a":[{"w":1,"c":1}]}""")]
    [InlineData($$"""{"key":"attack_action","ion":true,"ft":{{Tanks}},"a":[{"w":1,"c":1}]}""")]
    [InlineData("""{"key":"random_action","ra":[{"w":1,"cr":false,"a":{"key":"defense_action"}}]}""")]
    public void Cycle_with_nothing_to_do_does_not_hang_the_frame(string json)
    {
        Open("A: TankFactory red 10\nB: TankFactory player 10\n\nA . r . B");
        var errors = 0;
        Host.Log.Written += entry => errors += entry.Level == LogLevel.Log ? 0 : 1;
        using (StartHandler(new AiSettings { Action = Read(json) }, [])) Host.Step(10);
        // One more step after the handler is disposed lets errors that follow its end be counted
        // too.
        Host.Step();
        Assert.Equal((0, 0), (EventLog.Count, errors));
    }

    /// <summary>
    /// The weight of 0 keeps timer_action out and defense_action may not follow itself, so
    /// empty_action comes after each defense. After an empty_action, defense has 9 chances in 10,
    /// which gives it 0.9 / 1.9 of the picks, about 47 of 100. Without a repeat, 50 is the highest
    /// count possible.
    /// </summary>
    [Fact]
    public void Random_action_follows_its_weights_and_the_repeat_rule()
    {
        var action = Read("""
            {"key":"random_action","ra":[
                {"w":1,"a":{"key":"empty_action"}}, {"w":0,"a":{"key":"timer_action"}},
                {"w":9,"cr":false,"a":{"key":"defense_action"}}]}
            """);
        var picks = string.Concat(Enumerable.Range(0, 100).Select(_ => Host.Run(() => action.Invoke(data, default))!.Key[0]));
        Assert.DoesNotContain("t", picks);
        Assert.DoesNotContain("dd", picks);
        Assert.InRange(picks.Count('d'.Equals), 35, 50);
    }

    /// <summary>
    /// The first case is the one with a counterattack. Each other case changes one condition that
    /// prevents it: a chance of 0, a minimum distance of 99 between the buildings, or B in the list
    /// of fortified ones.
    /// </summary>
    [Theory]
    [InlineData(1, 2, false, "F>B B>F")]
    [InlineData(0, 2, false, "F>B")]
    [InlineData(1, 99, false, "F>B")]
    [InlineData(1, 2, true, "F>B")]
    public void Attacked_building_counterattacks_when_the_squad_is_near(
        float chance, float minDistanceBetweenBuildings, bool isFortified, string sent)
    {
        Open(Field);
        using var controller = new CounterattackController("red", "player", chance, minDistanceToAttack: 6,
            minDistanceBetweenBuildings, pathfinding, Map.Buildings.Values, isFortified ? [Building(1)] : []);
        Building(5).TryAttack(Building(1), pathfinding);
        // After 10 steps the squad is on its way but B does not answer yet; it may do so once the
        // squad is within the distance of 6.
        Host.Step(10);
        Assert.Equal(["F>B"], EventLog);
        Host.Step(200);
        Assert.Equal(sent, string.Join(' ', EventLog));
    }

    /// <summary>
    /// A GetPath call per target is the reference for GetPathLengths, also for the order of the
    /// results, as both sequences are compared item by item. Targets without a path must be missing
    /// from both. The key in each item names the level that fails.
    /// </summary>
    [Fact]
    public void One_search_gives_the_same_path_lengths_as_a_search_per_target_in_every_level()
    {
        foreach (var key in Host.Assets.KeysWithLabel("levels").Where(key => key.EndsWith(".txt")))
        {
            Open(Host.Assets.Get<string>(key));
            foreach (var from in Map.Buildings.Values)
            {
                // A flight beside a bridge can cost the same as one over it but lists more hexes, so either length is correct.
                var hasTies = Map.Bridges.Count > 0 && from.GetUnitTemplate(default)!.Passable.Type == PassableType.Air;
                Assert.Equal(
                    Map.ReachableObstacles.Values.Where(to => to != from)
                        .Select(to => (To: to, pathfinding.GetPath(from, to).Path!.Length)).Where(path => path.Length > 0)
                        .Select(path => (key, path.To, hasTies ? 0 : path.Length)),
                    pathfinding.GetPathLengths(from).Select(path => (key, path.Key, hasTies ? 0 : path.Value)));
            }
        }
    }

    private static BaseAiAction Read(string json) =>
        JsonConvert.DeserializeObject<BaseAiAction>(json, CommonConverters.JsonConverters)!;

    /// <summary>
    /// EventLog is not cleared here, so a test that opens several maps collects the orders from all
    /// of them.
    /// </summary>
    private void Open(string drawing)
    {
        OpenLevel(drawing);
        pathfinding.SetMap(Map);
        data = new AiActionData(
            red, new Owner("neutral"), new OwnersObserver(Map.Buildings.Values), pathfinding, Map, new(Map, null), default);
        foreach (var building in Map.Buildings.Values)
            building.unitFactory.Subscribe<Unit>(unit => EventLog.Add($"{Letter(building)}>{Letter(unit.Target!)}"));
    }

    /// <summary>
    /// Counts the buildings before this one, so the letters match the drawing as long as
    /// Map.Buildings lists them in reading order.
    /// </summary>
    private char Letter(IReachableObstacle building) => (char)('A' + Map.Buildings.Values.TakeWhile(b => b != building).Count());

    private AiCycleHandler StartHandler(AiSettings settings, BaseAiAction?[] script) =>
        new(settings, data.OwnersObserver, Map, pathfinding, script, red, data.AiHandlerDebugger);

    /// <summary>
    /// The indexes follow the letters, from 0 for A to 5 for F, and are turned into hex coordinates
    /// of the open map. The spaces between the closing braces are needed: four in a row do not
    /// compile in a raw string with two dollar signs.
    /// </summary>
    private BaseAiAction Scripted(int from, int to, int power)
    {
        return Read($$"""{"key":"individual_action","p":{"f":{{At(from)}},"t":{{At(to)}},"muc":{{power}} } }""");

        string At(int index) => $$"""{"p":{"x":{{Building(index).HexPosition.Q}},"y":{{Building(index).HexPosition.R}} } }""";
    }
}
