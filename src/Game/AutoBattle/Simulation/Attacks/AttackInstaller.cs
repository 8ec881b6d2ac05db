namespace Skirmish.AutoBattle.Simulation.Attacks;

internal sealed class AttackInstaller : BaseFeatureInstaller
{
    public override void Install(EcsSharedData battle) => battle.Systems.AddRange(
    [
        new ReadyToAttackSystem(battle.World), new DestroyAimTargetSystem(battle.World),
        new AttackCooldownSystem(battle.World), new AttackSystem(battle), new AimTargetSystem(battle.World),
    ]);
}
