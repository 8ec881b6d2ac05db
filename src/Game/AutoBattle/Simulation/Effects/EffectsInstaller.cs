/*
 * Registers CleanEffectSystem last, because it deletes the EffectComponent by which
 * ApplyViewEffectsSystem finds its entities.
 */
namespace Skirmish.AutoBattle.Simulation.Effects;

internal sealed class EffectsInstaller : BaseFeatureInstaller
{
    public override Task Install(EcsSystems systems)
    {
        var world = systems.World;
        systems.Add(new ApplyViewEffectsSystem(world), new UpdateViewEffectsSystem(world), new CleanEffectSystem(world));
        return Task.CompletedTask;
    }
}
