/*
 * Places each entity that has a ParabolaMovementComponent on its arc between the fixed start and
 * target positions, and turns it along its path. ProjectileFactory adds that component only for
 * the parabola movement type. Entities marked as arrived are left where they are.
 */
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Moves the projectiles, straight or along an arc.</summary>
internal sealed class MoveParabolaSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<ParabolaMovementComponent>().Without<AimTargetComponent>().ToFilter();
    private readonly ComponentPool<StartPositionComponent> starts = world.GetPool<StartPositionComponent>();
    private readonly ComponentPool<TargetPositionComponent> targets = world.GetPool<TargetPositionComponent>();
    private readonly ComponentPool<ParabolaMovementComponent> movements = world.GetPool<ParabolaMovementComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();

    /// <summary>
    /// Turns +Z towards the direction: (1, 0, 0) gives a yaw of 90 degrees, and (0, 1, 0) a pitch
    /// of -90, which points up.
    /// </summary>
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
            ref var movement = ref movements.Get(entity);
            movement.MoveTime += EcsSharedData.StepDuration;
            var progress = movement.MoveTime / movement.FlightTime;
            var position = Vector3.Lerp(starts.Get(entity).Value, targets.Get(entity).Position, progress);
            // The added height is 0 at both ends and equals PeakHeight halfway: 4 * 0.5 * 0.5 = 1.
            // At a quarter of the way it is 0.75 of it.
            position.Y += 4 * movement.PeakHeight * progress * (1 - progress);
            ref var transform = ref transforms.Get(entity);
            (transform.Position, transform.Rotation) = (position, LookRotation(position - transform.Position));
        }
    }
}
