using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.AttackRules;

/// <summary>Decides which targets a fighter, gun, mine or explosion may hit.</summary>
public interface IAttackRule
{
    bool CanAttack(IDamageable target);
}
