/*
 * Creates the ability systems of a battle around one world and adds them to its ECS systems.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Views;

namespace Skirmish.AutoBattle.Simulation.Abilities;

internal sealed class AbilitiesInstaller : BaseFeatureInstaller
{
    public override async Task Install(EcsSystems systems)
    {
        var world = systems.World;
        var events = systems.SharedData.Events;
        var projectileFactory = new ProjectileFactory(world, events);
        var viewPool = new AbilityViewPool(world);
        // Awaited before the systems are added, so AbilitySystem joins with a preloaded factory.
        await projectileFactory.Preload();
        // Both systems that take the view pool must get the same instance.
        systems.Add(
            new AbilityCooldownSystem(world, events), new AbilitySystem(world, projectileFactory, viewPool),
            new AbilityViewObjectsLifeTimeSystem(world, viewPool), new ProjectileRequestAbilitySystem(world));
    }
}
