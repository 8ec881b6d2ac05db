/*
 * Bends the movement direction of units away from members of their own group that are closer than
 * 0.5 on the ground plane. Run takes the mean push from GetPush and a reference direction from
 * GetReference, and Bend turns the movement slightly toward their combination. New directions are
 * written while the loop still runs, but a push depends only on positions and groups, so the order
 * of the units does not matter.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>
/// Steers units away from teammates that are too close. Collisions keep most of them farther apart, so this only concerns
/// flying units above ground vehicles.
/// </summary>
internal sealed class UnitSeparationSystem(World world) : ISystem
{
    private const float MIN_DISTANCE = 0.5f, MIN_DISTANCE_EPSILON = 0.01f;
    private const float SEPARATION_STRENGTH = 0.1f, SEPARATION_MULTIPLIER_WHEN_OPPOSITE = 0;
    private const float MIN_TARGET_VECTOR_SQR_MAGNITUDE = 0.001f;
    private const float LERP_SPEED = 1;

    /// <summary>Degrees. A push in a more different direction would slow the unit down.</summary>
    private const float ANGLE_THRESHOLD = 90;

    private readonly Filter units =
        world.With<MovementDirectionComponent>().With<TransformComponent>().With<GroupComponent>().ToFilter();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<TargetPositionComponent> targetPositions = world.GetPool<TargetPositionComponent>();

    public void Run()
    {
        foreach (var entity in units)
            if (GetPush(entity) is { } push)
            {
                var direction = directions.Get(entity).Value;
                directions.Get(entity).Value = Bend(direction, push, GetReference(entity, direction));
            }
    }

    /// <summary>Returns the mean push by the teammates that are too close, or null if there are none.</summary>
    private Vector3? GetPush(int entity)
    {
        var (group, position) = (groups.Get(entity), transforms.Get(entity).Position);
        var sum = Vector3.Zero;
        var count = 0;
        foreach (var other in units)
        {
            if (other == entity || groups.Get(other) != group) continue;
            var offset = (position - transforms.Get(other).Position) with { Y = 0 };
            var distance = offset.Length();
            // Units at almost the same spot give no usable direction, and the lower limit keeps
            // the divisions below away from zero.
            if (distance is <= MIN_DISTANCE_EPSILON or >= MIN_DISTANCE) continue;
            // The first division gives a vector of length 1, the second makes near teammates push
            // harder: 2.5 at a distance of 0.4, but 10 at 0.1.
            sum += offset / distance / distance;
            count++;
        }
        return count == 0 ? null : sum / count;
    }

    /// <summary>
    /// Prefers the direction to the target position. The current direction is used if there is no
    /// such position or it is nearer than about 0.03, the root of 0.001.
    /// </summary>
    private Vector3 GetReference(int entity, Vector3 direction)
    {
        if (!targetPositions.Has(entity)) return direction.NormalizeOrZero();
        var offset = (targetPositions.Get(entity).Position - transforms.Get(entity).Position) with { Y = 0 };
        return (offset.LengthSquared() > MIN_TARGET_VECTOR_SQR_MAGNITUDE ? offset : direction).NormalizeOrZero();
    }

    private static Vector3 Bend(Vector3 direction, Vector3 push, Vector3 reference)
    {
        // Without its part along the reference, the push can only turn the unit aside. With
        // reference (0, 0, 1) and push (2, 0, 2), (2, 0, 0) remains, and the bent direction is
        // (0.2, 0, 1) before it is normalized, about 11 degrees off.
        var sideways = push - Vector3.Dot(push, reference) * reference;
        // A push that points backward, as from a teammate ahead, gets weight 0, so that the unit
        // heads along the reference alone.
        var weight = GetAngle(push, reference) > ANGLE_THRESHOLD ? SEPARATION_MULTIPLIER_WHEN_OPPOSITE : 1;
        var bent = ((reference + sideways * SEPARATION_STRENGTH * weight) with { Y = 0 }).NormalizeOrZero();
        return (Vector3.Lerp(direction, bent, EcsSharedData.StepDuration * LERP_SPEED) with { Y = 0 }).NormalizeOrZero();
    }

    private static float GetAngle(Vector3 first, Vector3 second)
    {
        var lengths = first.Length() * second.Length();
        // A zero vector has no angle; the 0 keeps the weight in Bend at 1. The clamp is needed
        // because rounding can lift the cosine just above 1, where Acos returns NaN.
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(first, second) / lengths, -1, 1)) * 180 / MathF.PI;
    }
}
