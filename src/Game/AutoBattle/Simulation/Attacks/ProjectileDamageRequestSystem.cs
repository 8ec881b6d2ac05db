using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Damages the target of an attack when the projectile arrives.</summary>
internal sealed class ProjectileDamageRequestSystem(BattleContext battle) : ISystem
{
    private readonly Filter entities = battle.World.With<AimTargetComponent>().With<AttributeModifyRequestComponent>().ToFilter();
    private readonly ComponentPool<ProjectileComponent> projectiles = battle.World.GetPool<ProjectileComponent>();
    private readonly ComponentPool<AttributeModifyRequestComponent> requests =
        battle.World.GetPool<AttributeModifyRequestComponent>();

    public void Run()
    {
        foreach (var entity in entities)
            battle.Effects.Create(projectiles.Get(entity).Source, projectiles.Get(entity).Target, requests.Get(entity));
    }
}
