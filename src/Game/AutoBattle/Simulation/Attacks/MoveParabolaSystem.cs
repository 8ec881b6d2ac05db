using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Moves the projectiles, straight or along an arc, and marks those that have arrived.</summary>
internal sealed class MoveParabolaSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<ProjectileComponent>().ToFilter();
    private readonly ComponentPool<ProjectileComponent> projectiles = world.GetPool<ProjectileComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AimTargetComponent> arrivals = world.GetPool<AimTargetComponent>();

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
            if (projectile.MoveTime < projectile.FlightTime) Move(ref transforms.Get(entity), projectile);
            else arrivals.Add(entity);
        }
    }

    private static void Move(ref TransformComponent transform, in ProjectileComponent projectile)
    {
        var progress = projectile.MoveTime / projectile.FlightTime;
        var position = Vector3.Lerp(projectile.StartPosition, projectile.TargetPosition, progress);
        position.Y += 4 * projectile.PeakHeight * progress * (1 - progress);
        if (projectile.MovementType == ProjectileMovementType.Parabola)
            transform.Rotation = LookRotation(position - transform.Position);
        transform.Position = position;
    }
}
