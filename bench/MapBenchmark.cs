/*
 * Measures path searches and rebuilds on one fixed level. Both methods get a fresh host, pools and
 * an empty map from Open, initialize the map with Level, and dispose the host at the end.
 * BattleBenchmark starts from the same Level and replaces only the buildings, so a change here
 * alters its battle too.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Framework.Pools;

namespace Skirmish.Bench;

/// <summary>Benchmarks on a map of 600 tiles and 40 buildings.</summary>
internal static class MapBenchmark
{
    private const int Columns = 30, Rows = 20;

    /// <summary>
    /// Every second row shifts the first coordinate back by one, which keeps the map's outline
    /// rectangular: i = 95 is column 5 in row 3, and gives Hex(5 - 1, 3). This field has to stand
    /// above Level, because static initializers run in textual order.
    /// </summary>
    private static readonly Hex[] hexes =
        [.. Enumerable.Range(0, Columns * Rows).Select(i => new Hex(i % Columns - i / Columns / 2, i / Columns))];

    /// <summary>
    /// Each run of 15 hexes belongs to the building on its first one: tile 37 goes with hex 30. 600
    /// / 15 makes 40 buildings.
    /// </summary>
    public static readonly CoreLevelData Level = new()
    {
        Tiles = [.. hexes.Select((hex, i) => new TileData(hexes[i / 15 * 15], hex))],
        Buildings = [.. hexes.Where((_, i) => i % 15 == 0).Select(hex =>
            new BuildingData("TankFactory", hex, 10, 50, "player", 0))],
    };

    /// <summary>Seconds for 100 path searches across the map, the best of several runs.</summary>
    public static double MeasurePathfinding(int times)
    {
        using var host = Open(out var pools, out var map);
        map.Initialize(Level, new Pathfinding(), pools);
        var pathfinding = new Pathfinding();
        pathfinding.SetMap(map);
        var buildings = map.Buildings.Values.ToArray();
        // Ten starts times ten targets are the 100 searches; a failed one throws, since it would
        // distort the time.
        return Enumerable.Range(0, times).Min(_ => Measure.Seconds(() =>
        {
            foreach (var from in buildings[..10])
                foreach (var to in buildings[^10..])
                    if (!pathfinding.TryGetPath(from, to, out var _)) throw new InvalidOperationException("No path found.");
        }));
    }

    /// <summary>Average seconds to rebuild the map from warm pools, including the return of the previous one.</summary>
    public static double MeasureBuild(int times)
    {
        using var host = Open(out var pools, out var map);
        // The first builds fill the pools, so that the timed ones only rent and return.
        for (var i = 0; i < 5; i++) map.Initialize(Level, new Pathfinding(), pools);

        var componentCount = CountComponents();
        var seconds = Measure.Seconds(() =>
        {
            for (var i = 0; i < times; i++) map.Initialize(Level, new Pathfinding(), pools);
        });
        if (CountComponents() != componentCount) throw new InvalidOperationException("An object was not returned to its pool.");
        return seconds / times;

        int CountComponents() => host.Scenes.FindAll<Component>(includeInactive: true).Count;
    }

    private static Host Open(out ObjectPoolsService pools, out MapBehaviour map)
    {
        var host = new Host(Skirmish.Program.Options with { Start = null });
        pools = new ObjectPoolsService();
        new CorePoolsInitializable(pools).Initialize();
        map = host.Scenes.Active.Add(new MapBehaviour());
        return host;
    }
}
