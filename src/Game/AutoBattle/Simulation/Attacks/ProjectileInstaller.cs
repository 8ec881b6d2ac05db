namespace Skirmish.AutoBattle.Simulation.Attacks;

internal sealed class ProjectileInstaller : BaseFeatureInstaller
{
    public override void Install(EcsSharedData battle) => battle.Systems.AddRange(
        [new ProjectileDamageRequestSystem(battle.World), new ProjectileDestroySystem(battle.World)]);
}
