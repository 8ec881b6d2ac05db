using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>
/// Pushes overlapping vehicles apart and keeps all units on the field. A moving unit makes room for one that stands, but a stuck
/// one pushes the others aside.
/// </summary>
internal sealed class CollisionSystem(World world, Vector2 halfFieldSize) : ISystem
{
    private readonly Filter units =
        world.With<ColliderComponent>().With<StuckComponent>().With<MovementDirectionComponent>().ToFilter();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<ColliderComponent> colliders = world.GetPool<ColliderComponent>();
    private readonly ComponentPool<StuckComponent> stuckUnits = world.GetPool<StuckComponent>();

    public void Run()
    {
        foreach (var first in units)
            foreach (var second in units)
                if (first < second && colliders.Get(first).IsFlying == colliders.Get(second).IsFlying) Separate(first, second);
        foreach (var entity in units)
        {
            ref var position = ref transforms.Get(entity).Position;
            var margin = colliders.Get(entity).Margin;
            var limit = new Vector3(halfFieldSize.X - margin, 0, halfFieldSize.Y - margin);
            position = Vector3.Clamp(position, -limit, limit);
        }
    }

    private void Separate(int first, int second)
    {
        ref var one = ref transforms.Get(first);
        ref var other = ref transforms.Get(second);
        var (size, otherSize) = (colliders.Get(first).Size, colliders.Get(second).Size);
        var distance = Vector3.Distance(one.Position, other.Position);
        if (distance > (size.Length() + otherSize.Length()) / 2) return;

        var push = FindOverlap(new Footprint(one, size), new Footprint(other, otherSize));
        if (push == Vector3.Zero) return;
        stuckUnits.Get(first).IsTouching = stuckUnits.Get(second).IsTouching = true;
        var (priority, otherPriority) = (GetPriority(first), GetPriority(second));
        var share = priority == otherPriority ? 0.5f : priority < otherPriority ? 1 : 0;
        one.Position -= push * share;
        other.Position += push * (1 - share);
    }

    /// <summary>
    /// The unit with the lower priority makes room. That of stuck units differs, because two of them could block each other.
    /// </summary>
    private int GetPriority(int entity) =>
        stuckUnits.Get(entity).IsStuck ? 2 + entity : directions.Get(entity).Value == Vector3.Zero ? 1 : 0;

    /// <summary>Returns the shortest translation that separates the rectangles, or zero without an overlap.</summary>
    private static Vector3 FindOverlap(in Footprint first, in Footprint second)
    {
        var offset = second.Center - first.Center;
        var smallest = float.MaxValue;
        var push = Vector3.Zero;
        foreach (var axis in (ReadOnlySpan<Vector3>)[first.Right, first.Forward, second.Right, second.Forward])
        {
            var distance = Vector3.Dot(offset, axis);
            var overlap = first.GetExtent(axis) + second.GetExtent(axis) - Math.Abs(distance);
            if (overlap <= 0) return Vector3.Zero;
            if (overlap >= smallest) continue;
            smallest = overlap;
            push = distance < 0 ? -axis * overlap : axis * overlap;
        }
        return push;
    }

    /// <summary>The rectangle that a unit covers on the ground.</summary>
    private readonly struct Footprint(in TransformComponent transform, Vector2 size)
    {
        public readonly Vector3
            Center = transform.Position,
            Right = Vector3.Transform(Vector3.UnitX, transform.Rotation),
            Forward = Vector3.Transform(Vector3.UnitZ, transform.Rotation);

        public float GetExtent(Vector3 axis) =>
            (Math.Abs(Vector3.Dot(axis, Right)) * size.X + Math.Abs(Vector3.Dot(axis, Forward)) * size.Y) / 2;
    }
}
