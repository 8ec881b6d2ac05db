namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Finds the path with the fewest steps between the cells of a grid, diagonal ones included.</summary>
/// <param name="start">The corner of the grid with the smallest coordinates, in world x and z.</param>
/// <param name="size">The number of cells along x and z.</param>
internal sealed class AStarPathfinding(float cellSize, Vector2 start, (int Width, int Height) size)
{
    /// <summary>
    /// Returns the points from start to target, both included, or no point if the target cannot be reached. If the target is on a
    /// blocked cell, the cells around it are freed.
    /// </summary>
    /// <param name="mirror">Prefers the other side of the grid between paths of equal length.</param>
    public List<Vector2> FindPath(
        float startX, float startY, float targetX, float targetY, IReadOnlyList<Obstacle> obstacles, bool mirror)
    {
        var field = new BattleField(size.Width, size.Height, cellSize, start);
        for (var i = 0; i < obstacles.Count; i++)
            field.AddObstacle(obstacles[i].X, obstacles[i].Y, obstacles[i].Width, obstacles[i].Height);
        var (startCell, targetCell) =
            (field.TransformPoint(new Vector2(startX, startY)), field.TransformPoint(new Vector2(targetX, targetY)));
        var (startNode, targetNode) = (new Node(startCell.X, startCell.Y), new Node(targetCell.X, targetCell.Y));
        if (field.ObstacleContains(targetCell)) RemoveTargetPositionObstacles(mirror, field, targetNode);
        (startNode.GCost, startNode.HCost) = (0, GetDistance(startNode, targetNode));
        // A cell that has been reached is blocked for the rest of the search.
        field.TryBlock(startNode.X, startNode.Y);
        var open = new Queue<Node>([startNode]);
        while (open.TryDequeue(out var node))
        {
            if (node.Equals(targetNode)) return field.RetracePath(startX, startY, targetX, targetY, node);
            foreach (var (x, y) in BattleField.GetDirections(mirror))
            {
                if (!field.TryBlock(node.X + x, node.Y + y)) continue;
                var neighbor = new Node(node.X + x, node.Y + y) { Parent = node };
                neighbor.GCost = node.GCost + GetDistance(node, neighbor);
                neighbor.HCost = GetDistance(neighbor, targetNode);
                open.Enqueue(neighbor);
            }
        }
        return [];
    }

    /// <summary>A straight step costs 1 and a diagonal one 1.4.</summary>
    private static float GetDistance(Node a, Node b)
    {
        var (x, y) = (Math.Abs(a.X - b.X), Math.Abs(a.Y - b.Y));
        return 1.4f * Math.Min(x, y) + Math.Abs(x - y);
    }

    private static void RemoveTargetPositionObstacles(bool mirror, BattleField field, Node targetNode)
    {
        foreach (var neighbor in field.GetNeighbors(targetNode, mirror))
            if (neighbor != null) field.RemoveObstacle((neighbor.X, neighbor.Y));
        field.RemoveObstacle((targetNode.X, targetNode.Y));
    }

    /// <summary>A blocked rectangle, given by its corner with the smallest coordinates in world x and z.</summary>
    public readonly record struct Obstacle(float X, float Y, float Width, float Height)
    {
        public bool Contains(Vector2 point) => point.X > X && point.X < X + Width && point.Y > Y && point.Y < Y + Height;
    }
}
