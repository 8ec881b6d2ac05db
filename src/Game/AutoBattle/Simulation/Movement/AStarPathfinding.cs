namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>
/// Finds the path with the fewest steps between cells, diagonal ones included. The search is breadth-first and reuses its
/// buffers.
/// </summary>
internal sealed class AStarPathfinding
{
    // The order decides between paths of equal length.
    private static readonly (int X, int Y)[] neighborDirections =
        [(0, 1), (1, 1), (-1, 1), (1, 0), (-1, 0), (0, -1), (1, -1), (-1, -1)];

    private readonly int[] queue = new int[BattleField.Width * BattleField.Height];

    // The cell from which each cell was reached plus one, or 0.
    private readonly int[] parents = new int[BattleField.Width * BattleField.Height];

    public BattleField Field { get; } = new();

    /// <summary>
    /// Fills the path with the points from start to target, both included. Leaves it empty if the target cannot be reached. If
    /// the target is on a blocked cell, the cells around it are freed.
    /// </summary>
    public void FindPath(Vector2 start, Vector2 target, List<Vector2> path)
    {
        path.Clear();
        var (startCell, targetCell) = (BattleField.TransformPoint(start), BattleField.TransformPoint(target));
        if (!BattleField.Contains(startCell.X, startCell.Y) || !BattleField.Contains(targetCell.X, targetCell.Y)) return;
        var (first, last) = (ToIndex(startCell), ToIndex(targetCell));
        if (Field.ObstacleContains(last)) Field.RemoveTargetPositionObstacles(targetCell.X, targetCell.Y);
        if (!Search(first, last)) return;
        RetracePath(first, last, path);
        (path[0], path[^1]) = (start, target);
    }

    private static int ToIndex((int X, int Y) cell) => cell.Y * BattleField.Width + cell.X;

    private void RetracePath(int first, int last, List<Vector2> path)
    {
        for (var cell = last; cell != first; cell = parents[cell] - 1) path.Add(BattleField.GetCenter(cell));
        path.Add(BattleField.GetCenter(first));
        path.Reverse();
    }

    private bool Search(int first, int last)
    {
        Array.Clear(parents);
        var (head, tail) = (0, 0);
        queue[tail++] = first;
        parents[first] = first + 1;
        while (head < tail)
        {
            var cell = queue[head++];
            if (cell == last) return true;
            var (x, y) = (cell % BattleField.Width, cell / BattleField.Width);
            foreach (var (stepX, stepY) in neighborDirections)
            {
                if (!BattleField.Contains(x + stepX, y + stepY)) continue;
                var next = cell + stepY * BattleField.Width + stepX;
                if (parents[next] != 0 || Field.ObstacleContains(next)) continue;
                parents[next] = cell + 1;
                queue[tail++] = next;
            }
        }
        return false;
    }
}
