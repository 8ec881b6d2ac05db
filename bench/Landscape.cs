/*
 * Measures how long a map takes to be built again when its parts come out of pools. Build sets up
 * a host, pools and one level, warms the pools, then initializes the same map over and over and
 * divides the CPU time by the number of builds.
 */
using Skirmish.Battle.Map;
using Skirmish.Framework.Pools;

namespace Skirmish.Bench;

/// A map of 600 tiles with 40 buildings, built again out of pools that know it.
internal static class Landscape
{
    private const int Columns = 30, Rows = 20;

    /// Seconds that one building takes, with the return of what stood there before.
    public static double Build(int times)
    {
        using var host = new Host(Skirmish.Program.Options with { OpenDisplay = new HostOptions().OpenDisplay, Start = null });
        var pools = new ObjectPoolsService();
        new CorePoolsInitializable(pools).Initialize();
        var map = host.Scenes.Active.Add(new MapBehaviour());
        // Slanted hex coordinates that keep the map rectangular: i = 65 is column 5 in row 2, and
        // gives 5 - 2 / 2 = 4, so Hex(4, 2).
        var hexes = Enumerable.Range(0, Columns * Rows).Select(i => new Hex(i % Columns - i / Columns / 2, i / Columns)).ToArray();
        var level = new CoreLevelData
        {
            Tiles = [.. hexes.Select((hex, i) => new TileData(hexes[i / 15 * 15], hex))],
            Buildings = [.. hexes.Where((_, i) => i % 15 == 0).Select(hex => new BuildingData("TankFactory", hex, 10, 50, "player", 0))],
        };
        for (var i = 0; i < 5; i++) map.Initialize(level, pools);

        var parts = CountParts();
        var seconds = Measure.Seconds(() =>
        {
            for (var i = 0; i < times; i++) map.Initialize(level, pools);
        });
        // A part that is not returned would make each build create new ones, and the time would no
        // longer be that of warm pools.
        if (CountParts() != parts) throw new InvalidOperationException("Something did not go back to its pool.");
        return seconds / times;

        int CountParts() => host.Scenes.FindAll<Component>(includeInactive: true).Count;
    }
}
