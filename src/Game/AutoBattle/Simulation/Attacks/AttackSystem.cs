using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Fires a projectile after each attack interval. The time also runs while a unit cannot attack.</summary>
internal sealed class AttackSystem(BattleContext battle, ProjectileFactory projectiles) : ISystem
{
    private readonly Filter units = battle.World.With<AttackCooldownComponent>().ToFilter();
    private readonly ComponentPool<AttackCooldownComponent> cooldowns = battle.World.GetPool<AttackCooldownComponent>();
    private readonly ComponentPool<TargetComponent> targets = battle.World.GetPool<TargetComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var cooldown = ref cooldowns.Get(entity).Value;
            cooldown += BattleContext.StepDuration;
            if (!targets.Has(entity) || !targets.Get(entity).IsReadyToAttack) continue;
            var values = attributes.Get(entity);
            if (values.IsStunned || cooldown < 1 / values.GetAttribute(AttributeType.AttackSpeed)) continue;
            cooldown = 0;
            if (battle.World.TryUnpack(targets.Get(entity).Entity, out var target))
                projectiles.Fire(entity, target, values.GetAttribute(AttributeType.Attack));
        }
    }
}
