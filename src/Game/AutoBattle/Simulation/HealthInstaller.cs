namespace Skirmish.AutoBattle.Simulation;

internal sealed class HealthInstaller : BaseFeatureInstaller
{
    public override void Install(BattleContext battle) => battle.Systems.Add(new DeathSystem(battle));
}
