using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Shooting;

/// <summary>Applies priorities in order, and stops before the first one that leaves no candidate.</summary>
public sealed class CompositeShootingPriority(params IShootingPriority[] shootingPriorities) : IShootingPriority
{
    public List<IDamageable?> GetPrioritizedTargets(List<IDamageable?> candidates)
    {
        foreach (var priority in shootingPriorities)
        {
            var result = priority.GetPrioritizedTargets(candidates);
            if (result.Count == 0) break;
            candidates = result;
        }
        return candidates;
    }
}

/// <summary>Keeps the candidates of the highest-ranked types. A missing type ranks 0; ranks below -1 are never kept.</summary>
public sealed class DamageableTypePriority(Dictionary<DamageableType, int> priorityTargets) : IShootingPriority
{
    private readonly List<IDamageable?> result = [];

    public List<IDamageable?> GetPrioritizedTargets(List<IDamageable?> candidates)
    {
        result.Clear();
        var best = -1;
        foreach (var candidate in candidates)
        {
            var priority = candidate == null ? 0 : priorityTargets.GetValueOrDefault(candidate.Type);
            if (priority > best) result.Clear();
            best = Math.Max(best, priority);
            if (priority == best) result.Add(candidate);
        }
        return result;
    }
}

/// <summary>Keeps the nearest candidate within the collider's radius, the later one on a tie.</summary>
public sealed class DistanceShootingPriority(SphereCollider radiusCollider) : IShootingPriority
{
    private readonly List<IDamageable?> result = [null];

    public List<IDamageable?> GetPrioritizedTargets(List<IDamageable?> candidates)
    {
        (IDamageable? Target, float Distance) nearest = (null, radiusCollider.Radius);
        foreach (var candidate in candidates)
        {
            if (candidate == null) continue;
            var distance = Vector3.Distance(radiusCollider.Transform.Position, candidate.Transform.Position);
            if (distance <= nearest.Distance) nearest = (candidate, distance);
        }
        result[0] = nearest.Target;
        return result;
    }
}

/// <summary>Sorts the candidates in place, the highest power first and those without power last.</summary>
public sealed class PowerShootingPriority : IShootingPriority
{
    public List<IDamageable?> GetPrioritizedTargets(List<IDamageable?> candidates)
    {
        candidates.Sort(static (first, second) => PowerOf(second).CompareTo(PowerOf(first)));
        return candidates;
    }

    private static int PowerOf(IDamageable? target) => (target as IPower)?.Power.Value ?? int.MinValue;
}
