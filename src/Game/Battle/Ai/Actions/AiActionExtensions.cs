using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;

namespace Skirmish.Battle.Ai.Actions;

public static class AiActionExtensions
{
    /// <summary>Falls back to the last entry, for example when all weights are 0.</summary>
    public static T PickByWeight<T>(this IReadOnlyList<T> entries) where T : IWeighted =>
        entries.Count == 0
            ? throw new InvalidOperationException($"An AI action has no {typeof(T).Name} entries to choose from.")
            : entries[DrawIndex(entries, first: 0) ?? entries.Count - 1];

    /// <summary>Draws how many of the buildings act together.</summary>
    public static int GetCountBuildings(
        this IReadOnlyList<WeightedMultipleAttack> attacks, IReadOnlyCollection<IReachableObstacle> buildings) =>
        buildings.Count < 2 ? buildings.Count : (int)Math.Min(attacks.PickByWeight().Count, buildings.Count);

    public static string? GetMainType(this IReadOnlyList<WeightedBuildingType> types) =>
        types.Count == 0 ? null : types.PickByWeight().Type?.Name;

    /// <summary>Shuffles in place; heavier types tend to come first.</summary>
    public static void SortTypes(this List<WeightedBuildingType> types)
    {
        for (var i = 0; i < types.Count; i++)
            if (DrawIndex(types, first: i) is { } drawn) (types[i], types[drawn]) = (types[drawn], types[i]);
    }

    /// <summary>Sends a squad if there is a path.</summary>
    public static bool TryAttack(this IReachableObstacle sender, IReachableObstacle target, Pathfinding pathfinding)
    {
        var paths = new ConcreteAttackPathEnumerable(sender, target, pathfinding);
        if (paths.Current.IsNullOrEmpty()) return false;
        sender.Attack(paths);
        return true;
    }

    /// <summary>Compares the type with the building's tag.</summary>
    public static bool IsOfType(this IReachableObstacle building, WeightedBuildingType type) =>
        building.GetTransform().Object.Tag == type.Type?.Name;

    public static void WarnIfUntagged(this IReachableObstacle building)
    {
        if (building.GetTransform().Object is { Tag: "" } untagged)
            Host.Current.Log.Warning($"Building: {untagged.Name} doesn't tagged. Tag it for normal working AI");
    }

    // The draw spans the weights of the whole list, so with first > 0 it may select nothing.
    private static int? DrawIndex<T>(IReadOnlyList<T> entries, int first) where T : IWeighted
    {
        var draw = Host.Current.Random.Range(0f, entries.Sum(entry => entry.Weight));
        var sum = 0f;
        for (var i = first; i < entries.Count; i++)
            if (draw < (sum += entries[i].Weight)) return i;
        return null;
    }
}
