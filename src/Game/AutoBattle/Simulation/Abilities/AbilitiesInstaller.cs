namespace Skirmish.AutoBattle.Simulation.Abilities;

internal sealed class AbilitiesInstaller : BaseFeatureInstaller
{
    public override void Install(EcsSharedData battle) => battle.Systems.AddRange(
        [new AbilityCooldownSystem(battle), new AbilitySystem(battle), new ProjectileRequestAbilitySystem(battle.World)]);
}
