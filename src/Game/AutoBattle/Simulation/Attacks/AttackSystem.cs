using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Fires a projectile after each attack interval.</summary>
internal sealed class AttackSystem(EcsSharedData battle) : ISystem
{
    private readonly ProjectileFactory projectiles = new(battle);
    private readonly Filter units = battle.World.With<AttackCooldownComponent>().ToFilter();
    private readonly ComponentPool<AttackCooldownComponent> cooldowns = battle.World.GetPool<AttackCooldownComponent>();
    private readonly ComponentPool<ReadyToAttackComponent> readyToAttack = battle.World.GetPool<ReadyToAttackComponent>();
    private readonly ComponentPool<TargetComponent> targets = battle.World.GetPool<TargetComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();
    private readonly ComponentPool<AttributeModifyRequestComponent> requests =
        battle.World.GetPool<AttributeModifyRequestComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            if (!readyToAttack.Has(entity)) continue;
            var values = attributes.Get(entity);
            ref var cooldown = ref cooldowns.Get(entity).Value;
            if (values.IsStunned || cooldown < 1 / values.GetAttribute(AttributeType.AttackSpeed)) continue;
            cooldown = 0;
            if (battle.World.TryUnpack(targets.Get(entity).Entity, out var target))
                Attack(entity, target, values.GetAttribute(AttributeType.Attack));
        }
    }

    private void Attack(int entity, int target, float damage) =>
        requests.Add(projectiles.CreateBullet(entity, target), new AttributeModifyRequestComponent
        {
            TargetType = AttributeTargetType.Current,
            Type = AttributeType.Health,
            Value = -damage,
        });
}
