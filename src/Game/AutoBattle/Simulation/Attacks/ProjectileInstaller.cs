namespace Skirmish.AutoBattle.Simulation.Attacks;

internal sealed class ProjectileInstaller : BaseFeatureInstaller
{
    public override void Install(BattleContext battle) => battle.Systems.Add(new ProjectileDamageRequestSystem(battle.World));
}
