using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Map.Paths;

/// The one way between two places, as it was when the squad set out.
public sealed class ConcreteAttackPathEnumerable : IAttackPathEnumerable
{
    private readonly Pathfinding pathfinding;

    public ConcreteAttackPathEnumerable(IReachableObstacle? from, IReachableObstacle? to, Pathfinding pathfinding)
    {
        this.pathfinding = pathfinding;
        pathfinding.TryGetPath(from, to, out var path);
        Current = path;
    }

    public AttackPath Current { get; }

    public void Next()
    {
    }

    public MovementData FindEmptyMovement(Hex from, Hex target, IPassable passable) =>
        pathfinding.FindEmptyMovement(from, target, passable);
}
