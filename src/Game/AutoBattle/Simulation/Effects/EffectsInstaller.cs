namespace Skirmish.AutoBattle.Simulation.Effects;

internal sealed class EffectsInstaller : BaseFeatureInstaller
{
    public override void Install(EcsSharedData battle) => battle.Systems.AddRange(
    [
        new ApplyViewEffectsSystem(battle.World), new UpdateViewEffectsSystem(battle), new CleanEffectSystem(battle.World),
    ]);
}
