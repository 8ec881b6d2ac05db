using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Shooting;

/// <summary>Filters or orders a shooter's candidates. The shooter takes the first one; a null entry means no target.</summary>
public interface IShootingPriority
{
    /// <summary>The result may be a buffer that the next call overwrites.</summary>
    List<IDamageable?> GetPrioritizedTargets(List<IDamageable?> candidates);
}
