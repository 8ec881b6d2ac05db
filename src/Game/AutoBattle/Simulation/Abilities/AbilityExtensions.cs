using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Abilities;

public static class AbilityExtensions
{
    /// <summary>The ability that the player uses with the unit's card.</summary>
    public static Ability? FindActiveAbility(this UpgradedUnitData unit) => unit.AutoBattlerAbilities.OfType<AbilityWrapper>()
        .Select(wrapper => (Ability?)wrapper.Ability).FirstOrDefault(ability => ability!.Value.AbilityType == AbilityType.Active);
}
