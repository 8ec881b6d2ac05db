/*
 * Advances the flight time of each projectile by one step and either moves it or, when the time is
 * up, delivers its effect and deletes it. Arrival depends on time alone, not on the distance to
 * the target. Deliver passes an ability on as a new application entity, and plain damage as an
 * attribute effect.
 */
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Moves the projectiles, straight or along an arc. On arrival, they deliver their damage or ability.</summary>
internal sealed class ProjectileSystem(BattleContext battle) : ISystem
{
    private readonly Filter entities = battle.World.With<ProjectileComponent>().ToFilter();
    private readonly ComponentPool<ProjectileComponent> projectiles = battle.World.GetPool<ProjectileComponent>();
    private readonly ComponentPool<TransformComponent> transforms = battle.World.GetPool<TransformComponent>();
    private readonly ComponentPool<AbilityApplication> applications = battle.World.GetPool<AbilityApplication>();

    public static Quaternion LookRotation(Vector3 direction)
    {
        var (yaw, pitch) = (MathF.Atan2(direction.X, direction.Z),
            -MathF.Atan2(direction.Y, new Vector2(direction.X, direction.Z).Length()));
        return Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    public void Run()
    {
        foreach (var entity in entities)
        {
            ref var projectile = ref projectiles.Get(entity);
            projectile.MoveTime += BattleContext.StepDuration;
            // With a flight time of 1 and steps of 0.25, the projectile moves three times and is
            // delivered on the fourth step. A flight time of 0 delivers at once and never reaches
            // the division in Move.
            if (projectile.MoveTime < projectile.FlightTime) Move(ref transforms.Get(entity), projectile);
            else
            {
                // Delivery comes before deletion because projectile is a reference to the
                // component of this entity.
                Deliver(projectile);
                battle.World.DeleteEntity(entity);
            }
        }
    }

    private static void Move(ref TransformComponent transform, in ProjectileComponent projectile)
    {
        var progress = projectile.MoveTime / projectile.FlightTime;
        var position = Vector3.Lerp(projectile.Start, projectile.End, progress);
        position.Y += 4 * projectile.ArcHeight * progress * (1 - progress);
        // The rotation must be set before the position, since the direction is measured from the
        // previous position. Other movement types keep their rotation.
        if (projectile.MovementType == ProjectileMovementType.Parabola)
            transform.Rotation = LookRotation(position - transform.Position);
        transform.Position = position;
    }

    private void Deliver(in ProjectileComponent projectile)
    {
        if (projectile.Ability is { } ability)
        {
            // The application gets an entity of its own, so it outlives the projectile. The fixed
            // target is the one stored in the projectile.
            applications.Add(battle.World.CreateEntity(), new AbilityApplication(ability)
            {
                CountUse = 1,
                IsDelivered = true,
                FixedTarget = projectile.Target,
            });
            return;
        }
        battle.Effects.Add(new AttributeEffect(
            projectile.Source, projectile.Target, new AttributeModifyRequest
            {
                TargetType = AttributeTargetType.Current,
                Type = AttributeType.Health,
                Value = -projectile.Damage,
            }));
    }
}
