using Skirmish.Battle.Ai;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data.Levels;

namespace Skirmish.Bench;

internal static class WholeBattleBenchmark
{
    private const int Frames = 2 * 60 * 60;

    /// <summary>Seconds for two minutes of a campaign level in which the computer also plays the player's side.</summary>
    public static double MeasureBattle()
    {
        using var host = new Host(Skirmish.Program.Options with { Start = null, Seed = 1 });
        var seconds = 0.0;
        var frames = 0;

        // A battle that ends early is followed by another, so that every measured frame belongs to a running one.
        while (frames < Frames)
        {
            var level = host.Run(() =>
                SingleLevel.Open("bonus_turtle", setup: new SingleLevelSetup { Ai = AiComplexityType.Hard }));
            var data = CreateActionData(level, "player");
            using var player = new AiCycleHandler(host.Run(() => AiSettings.Load("Settings/Ai/Hard.asset")),
                data.OwnersObserver, data.Map, data.Pathfinding, [], data.Owner, data.AiHandlerDebugger);
            seconds += Measure.Seconds(() =>
            {
                for (; frames < Frames && !level.LevelDisposable.IsDisposed; frames++) host.Step();
            });
        }
        return seconds;
    }

    /// <summary>
    /// Seconds for the slowest kind of decision of an opponent with 20 of 40 buildings on 600 tiles, including the squads it
    /// sends. Each kind is measured by its median.
    /// </summary>
    public static double MeasureSlowestDecision()
    {
        using var host = new Host(Skirmish.Program.Options with { Start = null, Seed = 1 });
        var level = host.Run(() => SingleLevel.Open(BattleBenchmark.Level(), setup: new SingleLevelSetup { Ai = null }));
        var data = CreateActionData(level, "red");
        var timer = (TimerAiAction)host.Run(() => AiSettings.Load("Settings/Ai/Hard.asset")).Action!;
        return ((RandomAiAction)timer.nextAction!).returnActions.Max(entry => Enumerable.Range(0, 101).Select(_ =>
        {
            using var search = new CancellationTokenSource();
            var seconds = Measure.Seconds(() => entry.Action!.Invoke(data, search.Token));
            search.Cancel();
            foreach (var unit in level.UnitsObserver.Units.ToArray()) unit.Object.SetActive(false);
            host.Step(60);
            return seconds;
        }).Order().ElementAt(50));
    }

    private static AiActionData CreateActionData(LevelBehaviour level, string owner)
    {
        var pathfinding = new Pathfinding();
        pathfinding.SetMap(level.Map);
        return new AiActionData(new Owner(owner), new Owner("neutral"), new OwnersObserver(level.Map.Buildings.Values),
            pathfinding,
            level.Map, new AiHandlerDebugger(level.Map, debugRepository: null), CancellationToken.None);
    }
}
