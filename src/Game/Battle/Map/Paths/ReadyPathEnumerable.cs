using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Map.Paths;

/// A way that was made up elsewhere.
public sealed class ReadyPathEnumerable(AttackPath path, Pathfinding pathfinding) : IAttackPathEnumerable
{
    public AttackPath Current { get; } = path;

    public void Next()
    {
    }

    public MovementData FindEmptyMovement(Hex from, Hex target, IPassable passable) =>
        pathfinding.FindEmptyMovement(from, target, passable);
}
