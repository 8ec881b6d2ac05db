/*
 * Checks whether a unit in range already faces its target and, if not, sets the rotation it must
 * turn to. Run compares the unit's forward axis with the offset from TargetReader, and
 * IsNeedFullRotation picks how closely they must agree. MovementInstaller adds this system after
 * LookDirectionSystem, so its rotation replaces the one taken from movement.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>With its target in range, a unit turns towards the target until it can attack.</summary>
internal sealed class AttackRangeLookRotationSystem(World world) : ISystem
{
    // Cosines of the largest angle between a unit and its target at which the unit can attack, without and with a turret.
    private const float MAX_DOT_FULL_ROTATION = 0.98f, MAX_DOT_ALMOST_ROTATION = 0.95f;

    private readonly Filter units = world.With<TransformComponent>().With<AttributesComponent>().With<LookRotationComponent>()
        .With<TargetComponent>().ToFilter();
    private readonly ComponentPool<LookRotationComponent> lookRotations = world.GetPool<LookRotationComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<GunRotateComponent> guns = world.GetPool<GunRotateComponent>();
    private readonly TargetReader targets = new(world);

    public void Run()
    {
        foreach (var entity in units)
        {
            if (!targets.TryGetOffset(entity, out var offset)) continue;
            ref var look = ref lookRotations.Get(entity);
            // Cleared before the range check, so a unit that is out of range does not keep the
            // flag from an earlier step.
            look.IsCompleteRotate = false;
            if (!targets.IsInRange(entity, offset)) continue;
            var forward = Vector3.Transform(Vector3.UnitZ, transforms.Get(entity).Rotation);
            var cosine = offset == Vector3.Zero ? 1 : Vector3.Dot(offset.NormalizeOrZero(), forward);
            // 0.98 allows about 11 degrees and 0.95 about 18, so at 15 degrees only a unit with
            // freely turning turrets is done.
            if (cosine >= (IsNeedFullRotation(entity) ? MAX_DOT_FULL_ROTATION : MAX_DOT_ALMOST_ROTATION))
                look.IsCompleteRotate = true;
            else
                look.Value = Rotations.LookAlong(offset);
        }
    }

    /// <summary>
    /// One part without horizontal rotation demands the tighter angle, as does a missing component
    /// or an empty array.
    /// </summary>
    private bool IsNeedFullRotation(int entity) =>
        !guns.Has(entity) || guns.Get(entity).RotationDataArray is not { Length: > 0 } parts
        || Array.Exists(parts, part => !part.AllowHorizontalRotation);
}
