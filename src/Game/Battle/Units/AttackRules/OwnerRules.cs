using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Power;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units.AttackRules;

/// <summary>Refuses the attacker's own side. An attacker without an owner may hit everything.</summary>
public class OwnerAttackRule(IOwner ownerComponent) : IAttackRule
{
    public bool CanAttack(IDamageable target) => ownerComponent.Owner == default || target.Owner != ownerComponent.Owner;
}

public sealed class OccupiedOwnerAttackRule(OccupiedComponent ownerComponent) : OwnerAttackRule(ownerComponent);

/// <summary>Refuses every target while the attacker is neutral.</summary>
public sealed class NeutralAttackRestrictionAttackRule(IOwner ownerComponent) : IAttackRule
{
    public bool CanAttack(IDamageable target) => ownerComponent.Owner.Id != PlayersSettings.Current.NeutralId;
}
