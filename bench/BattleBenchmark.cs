using Skirmish.Battle.Input;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Units;
using Skirmish.Data;
using Skirmish.Data.Battles;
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
        host.Assets.Instantiate<SceneObject>("Kit/Battle");

        var camera = Camera.Main!;
        camera.GetComponent<TouchCamera>()!.IsEnabled = false;
        camera.Transform.Position = new Vector3(26, 80, 63);
        camera.FieldOfView = 34;
        // Runs until all buildings are at maximum power, because a number allocates about 3 KB the first time it is drawn.
        host.Step(3000);
        return host;
    }

    /// <summary>Runs a second of the battle and returns the milliseconds per frame.</summary>
    public static double Run(Host host)
    {
        const int frames = 60;
        return Measure.Seconds(() => host.Step(frames)) * 1000 / frames;
    }

    /// <summary>
    /// The average garbage of the frames in which squads only walk and fight, and the median of the others, in which one spawns,
    /// dies or leaves the map. The median leaves out the rare frames in which the pool grows, because no squad of a type is free.
    /// </summary>
    public static (double Steady, double WithSpawnOrDeath) MeasureGarbage(Host host)
    {
        var hasSpawnOrDeath = false;
        using var subscription = host.Scenes.FindAll<UnitsFactory>()
            .Select(factory => Observable.Merge<object>(
                factory.CreatedUnits.Added.Select(_ => factory), factory.CreatedUnits.Removed.Select(_ => factory),
                ((IObservable<KillData>)factory).Select(_ => factory)))
            .Merge().Subscribe(_ => hasSpawnOrDeath = true);
        var frames = Enumerable.Range(0, 1200).Select(_ =>
        {
            hasSpawnOrDeath = false;
            var before = GC.GetAllocatedBytesForCurrentThread();
            host.Step();
            return (Bytes: GC.GetAllocatedBytesForCurrentThread() - before, hasSpawnOrDeath);
        }).ToLookup(frame => frame.hasSpawnOrDeath, frame => frame.Bytes);
        return (frames[false].Average(), frames[true].Order().ElementAt(frames[true].Count() / 2));
    }

    // Both sides start with every unit type, and with enough power that the battle does not end.
    public static CoreLevelData Level() => MapBenchmark.Level with
    {
        Buildings = [.. MapBenchmark.Level.Buildings.Select((building, i) =>
            new BuildingData($"{(UnitType)(i / 2 % 4)}Factory", building.Hex, 500, 500, i % 2 == 0 ? "player" : "red", 0))],
    };
}
