/*
 * Refuses a target when its type equals the one value that the derived class passes to the base
 * constructor; the derived classes hold no logic of their own. Targets of other types pass
 * whatever their owner, and a CompositeAttackRule can join several of these rules to refuse
 * several types.
 */
using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.AttackRules;

/// <summary>Refuses one type of target.</summary>
public abstract class TypeRestrictionAttackRule(DamageableType refused) : IAttackRule
{
    public bool CanAttack(IDamageable target) => target.Type != refused;
}

public sealed class BossAttackRestrictionAttackRule() : TypeRestrictionAttackRule(DamageableType.Boss);

public sealed class BuildingAttackRestrictionAttackRule() : TypeRestrictionAttackRule(DamageableType.Building);

public sealed class UnitAttackRestrictionAttackRule() : TypeRestrictionAttackRule(DamageableType.Unit);

public sealed class RocketForCaptureAttackRestrictionAttackRule() : TypeRestrictionAttackRule(DamageableType.RocketForCapture);

public sealed class DamageableObstacleRestrictionAttackRule() : TypeRestrictionAttackRule(DamageableType.DamageableObstacle);

public sealed class DefenderDroneRestrictionAttackRule() : TypeRestrictionAttackRule(DamageableType.BuildingDefender);
