using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.AttackRules;

/// <summary>Allows a target if all rules do. The first refusal ends the evaluation.</summary>
public sealed class CompositeAttackRule(params IAttackRule[] attackRules) : IAttackRule
{
    public bool CanAttack(IDamageable target)
    {
        foreach (var rule in attackRules)
            if (!rule.CanAttack(target)) return false;
        return true;
    }
}
