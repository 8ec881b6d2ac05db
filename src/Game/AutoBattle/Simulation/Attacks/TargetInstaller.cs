/*
 * Registers target cleanup ahead of the target search, so CleanTargetSystem runs before
 * FindTargetSystem in every step.
 */
namespace Skirmish.AutoBattle.Simulation.Attacks;

internal sealed class TargetInstaller : BaseFeatureInstaller
{
    public override Task Install(EcsSystems systems)
    {
        systems.Add(new CleanTargetSystem(systems.World), new FindTargetSystem(systems.World));
        return Task.CompletedTask;
    }
}
