/*
 * Converts the arrival of a projectile into a damage request and a hit event, both between the
 * source and target stored when it was fired. The damage is the request that AttackSystem put on
 * the projectile, so projectiles without one are not matched. An arrived projectile must be
 * destroyed before the next run, or it would deal its damage again.
 */
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Damages the target of an attack when the projectile arrives.</summary>
internal sealed class ProjectileDamageRequestSystem(World world) : ISystem
{
    private readonly EffectRequestHandler<AttributeModifyRequestComponent> damage = new(world);
    private readonly EffectRequestHandler<ProjectileDamageEventComponent> hits = new(world);
    private readonly Filter entities = world.With<ProjectileComponent>().With<AttributeModifyRequestComponent>()
        .With<AimTargetComponent>().ToFilter();
    private readonly ComponentPool<ProjectileComponent> projectiles = world.GetPool<ProjectileComponent>();
    private readonly ComponentPool<AttributeModifyRequestComponent> requests =
        world.GetPool<AttributeModifyRequestComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            var (source, target) = projectiles.Get(entity);
            damage.Create(source, target, requests.Get(entity));
            hits.Create(source, target, default);
        }
    }
}
