/*
 * Arranges the squad plates once a frame in passes that build on each other: locate, count
 * overlaps, share, show numbers, push apart, move. The plate list is rebuilt when the units
 * notify, while the buildings are gathered once in the constructor. The other lists are scratch
 * space, refilled by each full pass of Arrange.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Views;
using RectangleF = System.Drawing.RectangleF;

namespace Skirmish.Battle.Units.Views;

/// <summary>Keeps the power plates of all squads clear of each other and of the buildings' plates.</summary>
internal sealed class SquadPlates : IDisposable
{
    private readonly IDisposable subscription;
    private readonly List<SquadPlate> plates = [], visible = [], separate = [];
    private readonly List<BuildingPlate> buildings;
    private readonly List<RectangleF> buildingBounds = [];

    public SquadPlates(MapBehaviour map, UnitsObserver units)
    {
        // Buildings without a plate yield null, which OfType drops.
        buildings = [.. map.Buildings.Values.Select(building => building.GetComponent<BuildingPlate>()).OfType<BuildingPlate>()];
        subscription = units.Subscribe<int>(_ => FindPlates(units));
    }

    public void Dispose()
    {
        subscription.Dispose();
        plates.Clear();
    }

    /// <summary>Call it once a frame, after all squads have moved.</summary>
    public void Arrange()
    {
        if (plates.Count == 0 || Camera.Main is not { } camera) return;
        buildingBounds.Clear();
        foreach (var building in buildings) buildingBounds.Add(building.BoundsOn(camera));
        visible.Clear();
        foreach (var plate in plates)
        {
            if (!plate.IsVisible) continue;
            // Locate also resets the overlap count and the sum, so it has to run before any pair
            // is compared.
            plate.Locate(camera);
            visible.Add(plate);
        }
        // Each pair is visited once because CountOverlap raises both counts.
        for (var i = 0; i < visible.Count; i++)
            for (var j = i + 1; j < visible.Count; j++) visible[i].CountOverlap(visible[j]);
        separate.Clear();
        // Only plates that stay separate can take in others, so sums never chain. Three mutually
        // overlapping squads of one owner with powers 5, 3 and 2 count two overlaps each, and the
        // first plate shows 10.
        foreach (var plate in visible)
        {
            plate.Share(separate);
            if (!plate.IsShared) separate.Add(plate);
        }
        // Waits until sharing is done, as a later squad can still add to an earlier plate's sum.
        foreach (var plate in visible) plate.ShowNumber();
        for (var i = 0; i < separate.Count; i++)
            for (var j = i + 1; j < separate.Count; j++) separate[i].KeepClearOf(separate[j]);
        foreach (var plate in separate) plate.Move(camera, buildingBounds);
    }

    private void FindPlates(UnitsObserver units)
    {
        plates.Clear();
        foreach (var unit in units.Units)
            if (unit.GetComponent<SquadPlate>() is { } plate) plates.Add(plate);
    }
}
