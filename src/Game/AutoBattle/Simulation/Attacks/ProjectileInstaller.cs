/*
 * Registers the systems for projectile damage and for clearing leftover projectiles; nothing here
 * needs awaiting.
 */
namespace Skirmish.AutoBattle.Simulation.Attacks;

internal sealed class ProjectileInstaller : BaseFeatureInstaller
{
    public override Task Install(EcsSystems systems)
    {
        systems.Add(new ProjectileDamageRequestSystem(systems.World), new ProjectileDestroySystem(systems.World));
        return Task.CompletedTask;
    }
}
