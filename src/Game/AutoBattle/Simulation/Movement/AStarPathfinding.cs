namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>
/// Finds the path with the fewest steps between the cells of a grid, diagonal ones included. Despite its name, it searches breadth
/// first: the costs of the nodes do not affect the order.
/// </summary>
/// <param name="start">The corner of the grid with the smallest coordinates, in world x and z.</param>
/// <param name="size">The number of cells along x and z.</param>
internal sealed class AStarPathfinding(float cellSize, Vector2 start, (int Width, int Height) size)
{
    // Reused, because units search often.
    private readonly BattleField field = new(size.Width, size.Height, cellSize, start);
    private readonly Dictionary<(int X, int Y), Node> nodes = [];
    private readonly Queue<Node> open = new();

    /// <summary>
    /// Returns the points from start to target, both included, or no point if the target cannot be reached. If the target is on a
    /// blocked cell, the cells around it are freed.
    /// </summary>
    /// <param name="mirror">Prefers the other side of the grid between paths of equal length.</param>
    /// <param name="margin">The distance that the path keeps from the edge of the grid, except at its ends.</param>
    public List<Vector2> FindPath(
        float startX, float startY, float targetX, float targetY, IReadOnlyList<Obstacle> obstacles, bool mirror,
        float margin = 0)
    {
        field.Clear(margin);
        open.Clear();
        for (var i = 0; i < obstacles.Count; i++)
            field.AddObstacle(obstacles[i].X, obstacles[i].Y, obstacles[i].Width, obstacles[i].Height);
        var (startCell, targetCell) =
            (field.TransformPoint(new Vector2(startX, startY)), field.TransformPoint(new Vector2(targetX, targetY)));
        var (startNode, targetNode) = (GetNode(startCell.X, startCell.Y), GetNode(targetCell.X, targetCell.Y));
        if (field.ObstacleContains(targetCell)) RemoveTargetPositionObstacles(mirror, targetNode);
        startNode.GCost = 0;
        startNode.HCost = GetDistance(startNode, targetNode);
        startNode.Parent = null;
        // A cell that has been reached is blocked for the rest of the search.
        field.TryBlock(startNode.X, startNode.Y);
        open.Enqueue(startNode);
        while (open.TryDequeue(out var node))
        {
            if (node.Equals(targetNode)) return field.RetracePath(startX, startY, targetX, targetY, node);
            foreach (var (x, y) in BattleField.GetDirections(mirror))
            {
                if (!field.TryBlock(node.X + x, node.Y + y)) continue;
                var neighbor = GetNode(node.X + x, node.Y + y);
                (neighbor.GCost, neighbor.HCost, neighbor.Parent) =
                    (node.GCost + GetDistance(node, neighbor), GetDistance(neighbor, targetNode), node);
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

    private Node GetNode(int x, int y)
    {
        if (!nodes.TryGetValue((x, y), out var node)) nodes.Add((x, y), node = new Node(x, y));
        return node;
    }

    private void RemoveTargetPositionObstacles(bool mirror, Node targetNode)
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
