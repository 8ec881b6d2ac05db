using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Moves the projectiles, straight or along an arc.</summary>
internal sealed class MoveParabolaSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<ParabolaMovementComponent>().Without<AimTargetComponent>().ToFilter();
    private readonly ComponentPool<ParabolaMovementComponent> movements = world.GetPool<ParabolaMovementComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();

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
            movement.MoveTime += BattleContext.StepDuration;
            Move(ref transforms.Get(entity), movement);
        }
    }

    private static void Move(ref TransformComponent transform, in ParabolaMovementComponent movement)
    {
        var progress = movement.MoveTime / movement.FlightTime;
        var position = Vector3.Lerp(movement.StartPosition, movement.TargetPosition, progress);
        position.Y += 4 * movement.PeakHeight * progress * (1 - progress);
        if (movement.MovementType == ProjectileMovementType.Parabola)
            transform.Rotation = LookRotation(position - transform.Position);
        transform.Position = position;
    }
}
