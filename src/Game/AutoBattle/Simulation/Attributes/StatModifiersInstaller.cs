/*
 * Registers the systems that avert hits ahead of the one that applies changes, so a dodged hit
 * costs no block charge.
 */
namespace Skirmish.AutoBattle.Simulation.Attributes;

internal sealed class StatModifiersInstaller : BaseFeatureInstaller
{
    public override Task Install(EcsSystems systems)
    {
        var (world, shared) = (systems.World, systems.SharedData);
        // Timers run down before new modifiers are added, so these keep their full duration in
        // their first step.
        systems.Add(new DodgeDamageSystem(world, shared.Random), new BlockDamageSystem(world),
            new UpdateModifiersSystem(world), new ApplyModifiersSystem(world, shared.Events));
        return Task.CompletedTask;
    }
}
