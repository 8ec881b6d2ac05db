/*
 * Builds the attack systems around a single ProjectileFactory, whose views are loaded before the
 * systems are added. Preload looks at the units in the world, so they must exist by then.
 */
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Views;
using Skirmish.AutoBattle.Views.Systems;

namespace Skirmish.AutoBattle.Simulation.Attacks;

internal sealed class AttackInstaller : BaseFeatureInstaller
{
    public override async Task Install(EcsSystems systems)
    {
        var world = systems.World;
        var projectileFactory = new ProjectileFactory(world, systems.SharedData.Events);
        await projectileFactory.Preload();
        // The old ready marks are cleared ahead of ReadyToAttackSystem, which adds them without
        // checking for existing ones.
        systems.Add(
            new RemoveAllSystem<ReadyToAttackComponent>(world), new ReadyToAttackSystem(world), new DestroyAimTargetSystem(world),
            new AttackCooldownSystem(world), new AttackSystem(world, projectileFactory),
            new EntityActionSystem<AttackEffectRequestComponent>(world, new AudioEntityAction(AudioPlace.Attack)),
            new AimTargetSystem(world), new AttackAnimationSystem(world), new AttackEffectSystem(world));
    }
}
