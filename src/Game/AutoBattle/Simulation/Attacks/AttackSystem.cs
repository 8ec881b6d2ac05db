/*
 * Turns the attack values of ready units into projectiles. Run checks the stun and the attack
 * interval, then Attack creates the projectile and stores the damage on it as a request, which
 * ProjectileDamageRequestSystem passes to the target on arrival. AttackCooldownSystem supplies the
 * elapsed time that Run resets.
 */
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Fires a projectile after each attack interval.</summary>
internal sealed class AttackSystem(World world, ProjectileFactory projectileFactory) : ISystem
{
    private readonly Filter units = world.With<ProjectileLinkComponent>().With<AttributesComponent>()
        .With<AttackCooldownComponent>().With<TargetComponent>().With<ReadyToAttackComponent>().ToFilter();
    private readonly ComponentPool<ProjectileLinkComponent> links = world.GetPool<ProjectileLinkComponent>();
    private readonly ComponentPool<AttackCooldownComponent> cooldowns = world.GetPool<AttackCooldownComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly ComponentPool<AttributeModifyRequestComponent> requests =
        world.GetPool<AttributeModifyRequestComponent>();
    private readonly EffectRequestHandler<AttackEffectRequestComponent> effects = new(world);

    public void Run()
    {
        foreach (var entity in units)
        {
            var values = attributes.Get(entity);
            ref var cooldown = ref cooldowns.Get(entity).Value;
            // An attack speed of 2 gives an interval of 0.5 seconds. At a speed of 0 the interval
            // is infinite, so the unit doesn't fire.
            if (values.IsStunned() || cooldown < 1 / values.GetAttribute(AttributeType.AttackSpeed)) continue;
            cooldown = 0;
            // The cooldown has already restarted, even if no shot follows. CanFire matters because
            // CreateBullet takes a spawn position by index and would fail on an empty array.
            if (links.Get(entity).CanFire && world.TryUnpack(targets.Get(entity).Entity, out var target))
                Attack(entity, target, values.GetAttribute(AttributeType.Attack));
        }
    }

    public void Destroy() => projectileFactory.Unload();

    private void Attack(int entity, int target, float damage)
    {
        var bullet = projectileFactory.CreateBullet(links.Get(entity), target, entity);
        // The damage is fixed at the moment of firing, and an attack of 30 is stored as -30
        // health.
        requests.Add(bullet, new AttributeModifyRequestComponent
        {
            TargetType = AttributeTargetType.Current,
            Type = AttributeType.Health,
            Value = -damage,
        });
        effects.Create(world.Pack(entity), world.Pack(entity), default);
    }
}
