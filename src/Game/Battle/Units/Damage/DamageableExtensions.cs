using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Damage;

internal static class DamageableExtensions
{
    /// <summary>False for a dead target and for a squad that has entered a building.</summary>
    public static bool IsVulnerable(this IDamageable target) =>
        target is { IsAlive: true } and not IKilled { CanTakeDamage: false };
}
