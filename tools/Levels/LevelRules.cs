using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data;
using Skirmish.Engine.Hosting;

namespace Skirmish.Levels;

/// What a level has to keep to, or it could not be built, crossed or won.
public sealed class LevelRules(CoreLevelData level)
{
    private readonly PlayersSettings players = PlayersSettings.Current;

    // The tiles know their heights.
    private readonly HashSet<Hex> tiles = [.. level.Tiles.Select(tile => tile.Hex)];
    private readonly List<(Hex? At, string Trouble)> troubles = [];

    /// Every broken rule, and the hex that it concerns.
    public IReadOnlyList<(Hex? At, string Trouble)> Check()
    {
        CheckThings();
        CheckConnectors();
        CheckOwners();
        // A broken map cannot be conquered anyhow.
        if (troubles.Count == 0)
            foreach (var building in new Conquest(level, players.PlayerId).FindUnreachable())
                Note(building.Hex, $"No squad can get to the {building.Id}.");
        return troubles;
    }

    private void CheckThings()
    {
        var things = level.Buildings.Select(thing => (thing.Hex, thing.Id))
            .Concat(level.Obstacles.Select(thing => (thing.Hex, thing.Id)))
            .Concat(level.DamageableObstacles.Select(thing => (thing.Hex, thing.Id)))
            .Concat(level.BuildingDefenderBonusData.Select(thing => (thing.Hex, thing.Id)))
            .Concat(level.NeutralUnitBonusData.Select(thing => (thing.Hex, thing.Id)))
            .Concat(level.UnitPowerBonusData.Select(thing => (thing.Hex, thing.Id)));
        var taken = new Dictionary<Hex, string>();
        foreach (var (hex, id) in things)
        {
            if (!Host.Current.Assets.Has($"Map/{id}.prefab")) Note(hex, $"Nobody knows what a {id} is.");
            if (!tiles.Contains(hex)) Note(hex, $"The {id} stands on no tile.");
            if (!taken.TryAdd(hex, id)) Note(hex, $"The {id} stands where a {taken[hex]} is.");
        }
    }

    private void CheckConnectors()
    {
        var joined = new HashSet<(Hex, Hex)>();
        var ramps = new HashSet<Hex>();
        foreach (var (id, first, second) in level.TilesConnectorData)
        {
            if (!tiles.TryGetValue(first, out var a) || !tiles.TryGetValue(second, out var b))
                Note(first, $"The {id} needs a tile at both of its ends.");
            else if (joined.Contains((b, a)) || !joined.Add((a, b)))
                Note(first, $"The {id} joins two tiles that are joined already.");
            else if (id == "Ramp")
                CheckRamp(a, b, ramps);
            else if (a.Height != b.Height)
                Note(first, $"The {id} has one end higher than the other.");
        }
    }

    private void CheckRamp(Hex lower, Hex higher, HashSet<Hex> others)
    {
        var behind = lower.Subtract(higher.Subtract(lower));
        if (higher.Height != lower.Height + 1 || higher.Distance(lower) != 1)
            Note(lower, "The Ramp needs a tile beside it that is one step higher.");
        else if (!tiles.TryGetValue(behind, out var entrance) || entrance.Height != lower.Height)
            Note(lower, "The Ramp needs a tile of its own height straight behind it.");
        if (!others.Add(lower)) Note(lower, "Two Ramps share their lower tile.");
    }

    private void CheckOwners()
    {
        var known = string.Join(", ", players.Settings.Select(one => one.Id));
        foreach (var building in level.Buildings.Where(building => players.GetSettingsById(building.Owner) == null))
            Note(building.Hex, $"Nobody is called \"{building.Owner}\". There are {known}.");
        if (level.Buildings.All(building => building.Owner != players.PlayerId)) Note(null, "The player has no building.");
    }

    private void Note(Hex? at, string trouble) => troubles.Add((at, trouble));
}
