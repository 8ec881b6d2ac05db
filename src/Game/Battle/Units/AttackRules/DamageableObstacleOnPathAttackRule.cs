using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Units.AttackRules;

/// <summary>Refuses a barricade unless it stands on the squad's path.</summary>
public sealed class DamageableObstacleOnPathAttackRule(MovementComponent movement) : IAttackRule
{
    public bool CanAttack(IDamageable target) =>
        target is not DamageableObstacle || movement.CurrentAttackPath.Path.AsSpan().Contains(target.CurrentHex);
}
