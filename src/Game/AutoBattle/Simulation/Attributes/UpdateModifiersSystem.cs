/*
 * Counts down the occupied modifier slots by one step and clears those that run out. GetAttribute
 * adds up the slots without checking their time, so a modifier stops counting only when it is
 * cleared here.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

internal sealed class UpdateModifiersSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<AttributesComponent>().ToFilter();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in entities)
            foreach (var modifiers in attributes.Get(entity).Modifiers)
                foreach (ref var modifier in modifiers.Values.AsSpan())
                {
                    if (modifier.IsExpired()) continue;
                    modifier.RemainingTime -= EcsSharedData.StepDuration;
                    // Clearing the value as well frees the slot, since IsExpired requires a value
                    // of 0.
                    if (modifier.RemainingTime <= 0) modifier = default;
                }
    }
}
