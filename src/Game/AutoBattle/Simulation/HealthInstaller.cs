/*
 * Registers the DeathSystem with the world and the events that the systems share.
 */
namespace Skirmish.AutoBattle.Simulation;

internal sealed class HealthInstaller : BaseFeatureInstaller
{
    public override Task Install(EcsSystems systems)
    {
        systems.Add(new DeathSystem(systems.World, systems.SharedData.Events));
        return Task.CompletedTask;
    }
}
