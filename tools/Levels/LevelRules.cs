/*
 * Collects the reasons why a level cannot be built or won. Check runs the tests for entities,
 * connectors, owners and scripts, which all append to one shared list through AddError, so a
 * single run reports many faults at once. The reachability test follows only when that list is
 * still empty, because it builds a route network that relies on their results. Known ids come from
 * the assets of the current host and known owners from the current player settings, so both must
 * be available beforehand.
 */
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Data.Battles;
using Skirmish.Engine.Hosting;
using static Skirmish.Battle.Map.LevelBehaviour;

namespace Skirmish.Levels;

/// <summary>Checks that a level can be built and won.</summary>
public sealed class LevelRules(CoreLevelData level)
{
    private readonly PlayersSettings players = PlayersSettings.Current;

    // Hex equality ignores height, so a lookup returns the stored hex with the tile's height.
    private readonly HashSet<Hex> tiles = [.. level.Tiles.Select(tile => tile.Hex)];
    private readonly List<(Hex? Hex, string Message)> errors = [];

    /// <summary>Returns every error with the hex that it concerns.</summary>
    public IReadOnlyList<(Hex? Hex, string Message)> Check()
    {
        // Errors pile up in the instance and the returned list is that same list, so a second call
        // would report them again.
        CheckEntities();
        CheckConnectors();
        CheckOwners();
        CheckScripts();
        // Reachability is meaningful only on an otherwise valid map.
        if (errors.Count == 0) CheckReachability();
        return errors;
    }

    private void CheckReachability()
    {
        // Without a boss, such a level would have nothing left to conquer. An empty building list
        // does not get this far, since CheckOwners reports it.
        if (level.BossFactoriesData.Count == 0 && level.Buildings.All(building => building.Owner == players.PlayerId))
            AddError(null, "The player has every building from the start, and there is no boss.");
        var check = new ReachabilityCheck(level, players.PlayerId);
        foreach (var building in check.FindUnreachable()) AddError(building.Hex, $"No squad can reach the {building.Id}.");
        // The order matters: FindIsolatedFactories empties the set that FindUnreachable works on,
        // so the unreachable buildings have to be listed first.
        if (errors.Count > 0) return;
        foreach (var factory in check.FindIsolatedFactories()) AddError(factory.Hex, $"The {factory.Id} can reach no building.");
    }

    private void CheckScripts()
    {
        foreach (var boss in level.BossFactoriesData.OfType<BossFactory>())
        {
            // A boss is looked up by its own reference, not under Map/ like the entities on tiles.
            if (!Host.Current.Assets.Contains(boss.BossReference))
                AddError(boss.StartVector.ToHex(), $"Unknown boss \"{boss.BossReference}\".");
            CheckOwner(boss.StartVector.ToHex(), boss.Owner.Id);
        }
        // AI lines need an owner with at least one building; the error has no hex, since the lines
        // belong to no tile.
        foreach (var script in level.IndividualsAiActionsData.OfType<IndividualsAiActions>())
            if (level.Buildings.All(building => building.Owner != script.Owner.Id))
                AddError(null, $"\"{script.Owner}\" has AI lines but no building.");
    }

    private void CheckEntities()
    {
        // Buildings come first, so when a building and a Rock share a hex, the message is attached
        // to the Rock and names the building as the one already there.
        var entities = level.Buildings.Select(entity => (entity.Hex, entity.Id))
            .Concat(level.Obstacles.Select(entity => (entity.Hex, entity.Id)))
            .Concat(level.DamageableObstacles.Select(entity => (entity.Hex, entity.Id)))
            .Concat(level.CollectableBonuses.Select(entity => (entity.Hex, entity.Id)));
        var occupied = new Dictionary<Hex, string>();
        foreach (var (hex, id) in entities)
        {
            // The legend takes nearly any word as a building id. "A: Rock player 5" thus arrives
            // as a building, finds an existing prefab and is caught by the second test, because
            // that prefab is not a Building.
            if (!Host.Current.Assets.TryGet<BaseHexEntity>($"Map/{id}.prefab", out var template))
                AddError(hex, $"Unknown entity id \"{id}\".");
            else if (template is not Building && level.Buildings.Any(building => building.Hex == hex && building.Id == id))
                AddError(hex, $"The {id} is not a building.");
            if (!tiles.Contains(hex)) AddError(hex, $"The {id} is not on a tile.");
            // TryAdd keeps the first id, so a third entity on the hex is also compared with the
            // first.
            if (!occupied.TryAdd(hex, id)) AddError(hex, $"The {id} is on the same tile as a {occupied[hex]}.");
        }
    }

    private void CheckConnectors()
    {
        var connected = new HashSet<(Hex, Hex)>();
        var ramps = new HashSet<Hex>();
        foreach (var (id, first, second) in level.TilesConnectorData)
        {
            // The lookups replace both ends with the stored tiles, whose heights the tests below
            // compare.
            if (!tiles.TryGetValue(first, out var a) || !tiles.TryGetValue(second, out var b))
                AddError(first, $"The {id} needs a tile at both of its ends.");
            else if (connected.Contains((b, a)) || !connected.Add((a, b)))
                AddError(first, $"The {id} connects two tiles that are already connected.");
            else if (id == "Ramp")
                CheckRamp(a, b, ramps);
            else if (a.Height != b.Height)
                AddError(first, $"The {id} needs both ends at the same height.");
        }
    }

    private void CheckRamp(Hex lower, Hex higher, HashSet<Hex> rampTiles)
    {
        // Mirrors the higher tile at the lower one: with lower (2, 1) and higher (3, 1) the
        // difference is (1, 0), so behind is (1, 1).
        var behind = lower.Subtract(higher.Subtract(lower));
        // A ramp at height 1 needs a neighbour at exactly 2 and an entrance at 1. The entrance is
        // tested only if the upper end is right, since it is derived from that end.
        if (higher.Height != lower.Height + 1 || higher.Distance(lower) != 1)
            AddError(lower, "The Ramp needs an adjacent tile that is one level higher.");
        else if (!tiles.TryGetValue(behind, out var entrance) || entrance.Height != lower.Height)
            AddError(lower, "The Ramp needs a tile of the same height directly behind it.");
        // ReachabilityCheck keys its ramps by the lower tile, and a duplicate key would throw
        // there.
        if (!rampTiles.Add(lower)) AddError(lower, "Two Ramps share their lower tile.");
    }

    private void CheckOwners()
    {
        foreach (var building in level.Buildings) CheckOwner(building.Hex, building.Owner);
        // All is true for an empty list too, so a level without buildings gets this error as well.
        if (level.Buildings.All(building => building.Owner != players.PlayerId)) AddError(null, "The player has no building.");
    }

    private void CheckOwner(Hex hex, string owner)
    {
        var known = string.Join(", ", players.Settings.Select(player => player.Id));
        if (players.GetSettingsById(owner) == null) AddError(hex, $"Unknown owner \"{owner}\". Valid owners: {known}.");
    }

    /// <summary>
    /// A null hex marks an error of the whole level, which is printed with the file name alone.
    /// </summary>
    private void AddError(Hex? hex, string message) => errors.Add((hex, message));
}
