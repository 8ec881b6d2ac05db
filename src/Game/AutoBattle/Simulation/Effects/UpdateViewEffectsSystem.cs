/*
 * Counts the shown states down by one step and stops at 0, so that time added later is not
 * shortened by a negative rest.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Effects;

/// <summary>Reduces the remaining time of the units' status effects.</summary>
internal sealed class UpdateViewEffectsSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<ViewEffectsComponent>().ToFilter();
    private readonly ComponentPool<ViewEffectsComponent> states = world.GetPool<ViewEffectsComponent>();

    public void Run()
    {
        // The inner loop variable is a reference, so the new time lands in the stored array.
        foreach (var entity in entities)
            foreach (ref var state in states.Get(entity).Values.AsSpan())
                state.RemainingTime = Math.Max(state.RemainingTime - EcsSharedData.StepDuration, 0);
    }
}
