using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Directs each unit to the next point of its path.</summary>
internal sealed class FindMoveDirectionSystem(World world) : ISystem
{
    private const float ReachedDistance = 0.1f;

    private readonly Filter units = world.With<PathComponent>().ToFilter();
    private readonly ComponentPool<PathComponent> paths = world.GetPool<PathComponent>();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();

    public void Run()
    {
        foreach (var entity in units)
            directions.Get(entity).Value = GetDirection(entity);
    }

    private Vector3 GetDirection(int entity)
    {
        ref var path = ref paths.Get(entity);
        if (path.IsFinished) return Vector3.Zero;
        var next = path.Points[path.CurrentIndex + 1];
        var position = transforms.Get(entity).Position;
        var way = new Vector3(next.X - position.X, 0, next.Y - position.Z);
        var distance = way.Length();
        if (distance <= ReachedDistance) path.CurrentIndex++;
        return distance > 1e-5f ? way / distance : Vector3.Zero;
    }
}
