/*
 * Keeps a fixed array of paths and an index that Next advances and Current reads; searches for
 * free hexes go to the given Pathfinding.
 */
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Map.Paths;

/// <summary>Cycles through a list of paths, as for a patrol.</summary>
public class LoopAttackPathEnumerable(IEnumerable<AttackPath> attackPaths, Pathfinding pathfinding) : IAttackPathEnumerable
{
    private readonly AttackPath[] paths = [.. attackPaths];
    private int attackPathIndex;

    public AttackPath Current => paths[attackPathIndex];

    /// <summary>
    /// Wraps to the start: with three paths the index runs 0, 1, 2, 0.
    /// </summary>
    public void Next() => attackPathIndex = (attackPathIndex + 1) % paths.Length;

    public MovementData FindEmptyMovement(Hex from, Hex target, IPassable passable) =>
        pathfinding.FindEmptyMovement(from, target, passable);
}
