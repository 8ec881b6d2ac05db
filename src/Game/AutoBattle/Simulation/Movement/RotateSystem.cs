using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>
/// A unit faces the direction in which it moves. With its target in range, it turns towards the target until it can attack.
/// </summary>
internal sealed class RotateSystem(World world) : ISystem
{
    // Cosines of the largest angle between a unit and its target at which the unit can attack.
    private const float FullRotation = 0.98f, AlmostRotation = 0.95f;

    private readonly Filter units = world.With<LookRotationComponent>().ToFilter();
    private readonly ComponentPool<LookRotationComponent> lookRotations = world.GetPool<LookRotationComponent>();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly ComponentPool<GunRotateComponent> guns = world.GetPool<GunRotateComponent>();
    private readonly TargetReader targets = new(world);

    /// <summary>Returns the rotation that faces a direction on the ground.</summary>
    public static Quaternion LookRotation(Vector3 direction) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(direction.X, direction.Z));

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var look = ref lookRotations.Get(entity);
            var direction = directions.Get(entity).Value;
            if (direction != Vector3.Zero) look.Value = LookRotation(direction);
            FaceTarget(entity, ref look);

            var values = attributes.Get(entity);
            if (look.IsCompleteRotate || values.IsStunned) continue;
            ref var rotation = ref transforms.Get(entity).Rotation;
            var share = Math.Clamp(values.GetAttribute(AttributeType.RotationSpeed) * BattleContext.StepDuration, 0, 1);
            rotation = Quaternion.Slerp(rotation, look.Value, share);
        }
    }

    private void FaceTarget(int entity, ref LookRotationComponent look)
    {
        look.IsCompleteRotate = false;
        if (!targets.TryGetWayInRange(entity, out var way)) return;
        var forward = Vector3.Transform(Vector3.UnitZ, transforms.Get(entity).Rotation);
        var cosine = way == Vector3.Zero ? 1 : Vector3.Dot(Vector3.Normalize(way), forward);
        if (cosine >= (guns.Has(entity) ? AlmostRotation : FullRotation)) look.IsCompleteRotate = true;
        else look.Value = LookRotation(way);
    }
}
