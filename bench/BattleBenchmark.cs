using Skirmish.Battle.Input;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data;
using Skirmish.Engine.Device;

namespace Skirmish.Bench;

/// <summary>
/// A large battle, all in view: 600 tiles, 40 buildings, 200 walking and fighting squads, and the HUD.
/// </summary>
internal static class BattleBenchmark
{
    private const int Squads = 200;

    /// <summary>Returns a host with the battle running and its caches warm.</summary>
    public static Host Open(Func<Display> openDisplay)
    {
        var host = new Host(Skirmish.Program.Options with
        {
            Start = null,
            Seed = 1,
            OpenDisplay = openDisplay,
            Assemblies = [.. Skirmish.Program.Options.Assemblies, typeof(Gallery.Samples.BattleSample).Assembly],
        });
        var level = host.Run(() => SingleLevel.Open(Level(), setup: new SingleLevelSetup { Ai = null }));
        level.Object.AddComponent(new SquadSender(level.Map) { Count = Squads });
        host.Assets.Instantiate<SceneObject>("Samples/Battle");

        var camera = Camera.Main!;
        camera.GetComponent<TouchCamera>()!.IsEnabled = false;
        camera.Transform.Position = new Vector3(26, 80, 63);
        camera.FieldOfView = 34;
        // Until the buildings have counted up to their maximum: a number allocates about 3 KB the first time it is drawn.
        host.Step(3000);
        return host;
    }

    /// <summary>
    /// Time and garbage per frame. The time is the best of several runs, because other processes can only add to it. The garbage
    /// is the median run's, which ignores the rare growth of a buffer.
    /// </summary>
    public static (double Milliseconds, double Bytes) Run(Host host)
    {
        const int frames = 60;
        var runs = Enumerable.Range(0, 20).Select(_ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var seconds = Measure.Seconds(() => host.Step(frames));
            return (seconds * 1000 / frames, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames);
        }).ToList();
        return (runs.Min(run => run.Item1), runs.Select(run => run.Item2).Order().ElementAt(runs.Count / 2));
    }

    /// <summary>The garbage of the median frame, in which no squad starts or dies.</summary>
    public static double MedianFrameGarbage(Host host) => Enumerable.Range(0, 601).Select(_ =>
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Step();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }).Order().ElementAt(300);

    // Both sides start with every unit type, and with enough power that the battle does not end.
    private static CoreLevelData Level() => MapBenchmark.Level with
    {
        Buildings = [.. MapBenchmark.Level.Buildings.Select((building, i) =>
            new BuildingData($"{(UnitType)(i / 2 % 4)}Factory", building.Hex, 500, 500, i % 2 == 0 ? "player" : "red", 0))],
    };
}
