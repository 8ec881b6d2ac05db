using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Units.AttackRules;

/// <summary>Allows only ground units or only air units.</summary>
public sealed class PassableUnitAttackRule(PassableType passableType) : IAttackRule
{
    public bool CanAttack(IDamageable target) => target is IMovement unit && unit.Passable.Type == passableType;
}
