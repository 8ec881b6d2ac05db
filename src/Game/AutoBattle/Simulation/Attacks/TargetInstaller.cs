namespace Skirmish.AutoBattle.Simulation.Attacks;

internal sealed class TargetInstaller : BaseFeatureInstaller
{
    public override void Install(EcsSharedData battle) =>
        battle.Systems.AddRange([new CleanTargetSystem(battle.World), new FindTargetSystem(battle.World)]);
}
