using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units;

internal static class UnitQueries
{
    private static readonly HostLocal<List<Collider>> buffer = new(() => []);

    /// <summary>Returns each living target on the unit layer whose collider touches the sphere, in spawn order.</summary>
    public static List<IDamageable> InSphere(Vector3 center, float radius)
    {
        var colliders = buffer.Value;
        Host.Current.Overlaps.InSphere(center, radius, colliders, 1 << CoreConstants.UNIT_LAYER);
        var targets = new List<IDamageable>();
        foreach (var collider in colliders)
            if (collider.GetComponent<IDamageable>() is { IsAlive: true } target && !targets.Contains(target))
                targets.Add(target);
        return targets;
    }
}
