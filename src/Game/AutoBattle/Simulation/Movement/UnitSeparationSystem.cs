using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>
/// Pushes overlapping vehicles apart and keeps all units on the field. A moving unit makes room for one that stands. Vehicles
/// are treated as ellipses, so that two of them can always come within the shortest attack range.
/// </summary>
internal sealed class UnitSeparationSystem(World world) : ISystem
{
    private readonly Filter units = world.With<MovementDirectionComponent>().ToFilter();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<BodyComponent> bodies = world.GetPool<BodyComponent>();

    public void Run()
    {
        foreach (var first in units)
            foreach (var second in units)
                if (first < second && bodies.Get(first).IsFlying == bodies.Get(second).IsFlying) Separate(first, second);
        foreach (var entity in units)
        {
            ref var position = ref transforms.Get(entity).Position;
            var half = bodies.Get(entity).Body.Size.X / 2;
            var limit = new Vector3(BattleField.HalfSize.X - half, 0, BattleField.HalfSize.Y - half);
            position = Vector3.Clamp(position, -limit, limit);
        }
    }

    private void Separate(int first, int second)
    {
        ref var one = ref transforms.Get(first);
        ref var other = ref transforms.Get(second);
        var way = other.Position - one.Position;
        var distance = way.Length();
        var direction = distance > 0.01f ? way / distance : Vector3.UnitX;
        var overlap = GetRadius(first, one.Rotation, direction) + GetRadius(second, other.Rotation, direction) - distance;
        if (overlap <= 0) return;
        var (firstMoves, secondMoves) = (IsMoving(first), IsMoving(second));
        var share = firstMoves == secondMoves ? 0.5f : firstMoves ? 1 : 0;
        one.Position -= direction * overlap * share;
        other.Position += direction * overlap * (1 - share);
    }

    private bool IsMoving(int entity) => directions.Get(entity).Value != Vector3.Zero;

    /// <summary>The extent of the unit's ellipse in a direction on the ground.</summary>
    private float GetRadius(int entity, Quaternion rotation, Vector3 direction)
    {
        var size = bodies.Get(entity).Body.Size;
        var local = Vector3.Transform(direction, Quaternion.Conjugate(rotation));
        return new Vector2(local.X * size.X, local.Z * size.Y).Length() / 2;
    }
}
