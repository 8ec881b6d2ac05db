/*
 * Checks the current health of each unit, without modifiers, so a health modifier does not keep a
 * unit alive at 0.
 */
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>Removes the units without health. Their abilities end in the next step.</summary>
internal sealed class DeathSystem(World world, BattleEvents events) : ISystem
{
    /// <summary>
    /// Entities with a DestroyableComponent are left out and are not removed here at 0 health.
    /// </summary>
    private readonly Filter units = world.With<AttributesComponent>().Without<DestroyableComponent>().ToFilter();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            if (attributes.Get(entity).Current[(int)AttributeType.Health].Value > 0) continue;
            var unit = world.GetUnit(entity);
            // The pose is kept before the entity is deleted, so that subscribers to the Death
            // event can still read it.
            unit.KeepPose();
            world.DeleteEntity(entity);
            events.Publish(new BattleEvent(BattleEventType.Death, null, unit));
        }
    }
}
