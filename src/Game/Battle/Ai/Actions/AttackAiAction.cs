using Newtonsoft.Json;
using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Ai.Actions;

/// <summary>Attacks one target from several buildings: half of the time a random target, otherwise the nearest.</summary>
public sealed class AttackAiAction : BaseNextAiAction
{
    /// <summary>Restricts the attackers and the nearest target to neutral targets. A random target is not restricted.</summary>
    [JsonProperty("ion"), JsonPropertyAlias("isOnlyNeutrals")] public bool isOnlyNeutrals;

    /// <summary>If false, the attackers are ordered by type and power before sending.</summary>
    [JsonProperty("iun"), JsonPropertyAlias("isUseNearest")] public bool isUseNearest;

    /// <summary>Ends the search for the nearest target at the first one within the distance below.</summary>
    [JsonProperty("icpob"), JsonPropertyAlias("isCollectablePriorityOverBuildings")]
    public bool isCollectablePriorityOverBuildings;

    [JsonProperty("mdfcp"), JsonPropertyAlias("maxDistanceForCollectablePriority")]
    public float maxDistanceForCollectablePriority = 10;
    [JsonProperty("a"), JsonPropertyAlias("attacks")] public IReadOnlyList<WeightedMultipleAttack> attacks = [];
    [JsonProperty("ft"), JsonPropertyAlias("fromTypes")] public IReadOnlyList<WeightedBuildingType> fromTypes = [];

    public override string Key => "attack_action";

    public override async Task<BaseAiAction?> Invoke(AiActionData data, CancellationToken token)
    {
        var own = data.GetOwnBuildings();
        var count = attacks.GetCountBuildings(own);
        if (count < 1) return nextAction;

        var types = fromTypes.ToList();
        types.SortTypes();
        var targetsOf = FindTargets(data, own);
        var attackers = SelectBuildings(own.Where(building => targetsOf[building].Any(to => HasTargetOwner(data, to))), types);
        if (isOnlyNeutrals && attackers.Count == 0) return null;

        var target = await FindAttackTarget(data, attackers, targetsOf, token);
        token.ThrowIfCancellationRequested();
        if (target == null) return nextAction;

        // Owners and paths may have changed during the search.
        foreach (var attacker in isUseNearest ? attackers : SortByAttackPower(attackers, types))
            if (count > 0 && attacker.GetOwner() == data.Owner && attacker.TryAttack(target, data.Pathfinding)) count--;
        return nextAction;
    }

    /// <summary>The targets that each building with power has a path to. Valid for the current frame only.</summary>
    private static ILookup<IReachableObstacle, IReachableObstacle> FindTargets(AiActionData data, List<IReachableObstacle> own) =>
        own.Where(from => from.GetPower().Value >= 1)
            .SelectMany(from => data.Pathfinding.PassableBuildings([from]), (from, to) => (from, to))
            .ToLookup(route => route.from, route => route.to);

    /// <summary>Returns the candidates whose type has a weight, led by the first one of each type.</summary>
    private static List<IReachableObstacle> SelectBuildings(
        IEnumerable<IReachableObstacle> candidates, List<WeightedBuildingType> types)
    {
        var selected = new List<IReachableObstacle>();
        foreach (var building in candidates)
        {
            building.WarnIfUntagged();
            if (types.Exists(type => type.Weight != 0 && building.IsOfType(type))) selected.Add(building);
        }
        var front = 0;
        foreach (var type in types)
        {
            var index = selected.FindIndex(building => building.IsOfType(type));
            if (index < 0 || front == selected.Count) continue;
            (selected[front], selected[index]) = (selected[index], selected[front]);
            front++;
        }
        return selected;
    }

    private bool HasTargetOwner(AiActionData data, IReachableObstacle target) =>
        target.GetOwner() != data.Owner && (!isOnlyNeutrals || target.GetOwner() == data.NeutralOwner);

    private async Task<IReachableObstacle?> FindAttackTarget(
        AiActionData data, List<IReachableObstacle> attackers, ILookup<IReachableObstacle, IReachableObstacle> targetsOf,
        CancellationToken token) =>
        Host.Current.Random.Value > 0.5f
            ? FindRandomAttackTarget(data, attackers.SelectMany(attacker => targetsOf[attacker]))
            : await FindNearestAttackTarget(data, attackers, token);

    private static IReachableObstacle? FindRandomAttackTarget(AiActionData data, IEnumerable<IReachableObstacle> reachable)
    {
        var targets = reachable.Distinct().Where(target => target.GetOwner() != data.Owner).ToList();
        return targets.Count == 0 ? null : Host.Current.Random.Pick(targets);
    }

    /// <summary>Runs one path search per frame.</summary>
    private async Task<IReachableObstacle?> FindNearestAttackTarget(
        AiActionData data, List<IReachableObstacle> attackers, CancellationToken token)
    {
        var targets = data.Map.ReachableObstacles.Values.ToArray()
            .Where(target => (target is CollectableBonus || HasTargetOwner(data, target)) && target.IsReachable);
        var (nearest, nearestDistance) = (default(IReachableObstacle), float.MaxValue);
        foreach (var (attacker, target) in attackers.SelectMany(_ => targets, (attacker, target) => (attacker, target)))
        {
            var hasPath = data.Pathfinding.TryGetPath(attacker, target, out _);
            await GameTime.NextFrame(token);
            if (!hasPath) continue;
            var distance = Vector3.Distance(attacker.GetTransform().Position, target.GetTransform().Position);
            if (isCollectablePriorityOverBuildings && distance < maxDistanceForCollectablePriority) return target;
            if (distance < nearestDistance) (nearest, nearestDistance) = (target, distance);
        }
        return nearest;
    }

    /// <summary>Groups the attackers in the order of the types, the strongest of each type first.</summary>
    public static List<IReachableObstacle> SortByAttackPower(
        List<IReachableObstacle> attackers, List<WeightedBuildingType> types) =>
        [.. types.SelectMany(type =>
            attackers.Where(attacker => attacker.IsOfType(type)).OrderByDescending(attacker => attacker.GetPower().Value))];

    /// <inheritdoc cref="SortByAttackPower"/>
    public static List<IReachableObstacle> SortByAttackType(
        List<IReachableObstacle> attackers, List<WeightedBuildingType> types) => SortByAttackPower(attackers, types);
}
