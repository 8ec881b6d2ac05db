using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Damages the target of an attack when the projectile arrives.</summary>
internal sealed class ProjectileDamageRequestSystem(World world) : ISystem
{
    private readonly EffectRequestHandler<AttributeModifyRequestComponent> effects = new(world);
    private readonly Filter entities = world.With<AimTargetComponent>().With<AttributeModifyRequestComponent>().ToFilter();
    private readonly ComponentPool<ProjectileComponent> projectiles = world.GetPool<ProjectileComponent>();
    private readonly ComponentPool<AttributeModifyRequestComponent> requests =
        world.GetPool<AttributeModifyRequestComponent>();

    public void Run()
    {
        foreach (var entity in entities)
            effects.Create(projectiles.Get(entity).Source, projectiles.Get(entity).Target, requests.Get(entity));
    }
}
