namespace Skirmish.AutoBattle.Simulation;

internal sealed class HealthInstaller : BaseFeatureInstaller
{
    public override void Install(EcsSharedData battle) => battle.Systems.Add(new DeathSystem(battle));
}
