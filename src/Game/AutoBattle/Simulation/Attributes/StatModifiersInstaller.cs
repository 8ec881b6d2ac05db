namespace Skirmish.AutoBattle.Simulation.Attributes;

internal sealed class StatModifiersInstaller : BaseFeatureInstaller
{
    public override void Install(EcsSharedData battle) => battle.Systems.AddRange(
    [
        new DodgeDamageSystem(battle), new BlockDamageSystem(battle), new UpdateModifiersSystem(battle.World),
        new ApplyModifiersSystem(battle),
    ]);
}
