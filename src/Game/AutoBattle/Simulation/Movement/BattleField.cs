namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>The grid of a path search, with its blocked cells.</summary>
/// <param name="start">The corner of the grid with the smallest coordinates.</param>
internal sealed class BattleField(int gridWidth, int gridHeight, float cellSize, Vector2 start)
{
    // The order decides between paths of equal length.
    private static readonly (int X, int Y)[]
        neighborDirections = [(0, 1), (1, 1), (-1, 1), (1, 0), (-1, 0), (0, -1), (1, -1), (-1, -1)],
        mirrorNeighborDirections = [(0, -1), (1, -1), (-1, -1), (1, 0), (-1, 0), (0, 1), (1, 1), (-1, 1)];

    private readonly bool[] obstacles = new bool[gridWidth * gridHeight];

    /// <summary>Blocks only the cells whose centre is closer to the edge than the margin.</summary>
    public void Clear(float margin = 0)
    {
        Array.Clear(obstacles);
        var cells = (int)MathF.Ceiling(margin / cellSize - 0.5f);
        for (var x = 0; x < gridWidth; x++)
            for (var y = 0; y < gridHeight; y++)
                if (Math.Min(x, gridWidth - 1 - x) < cells || Math.Min(y, gridHeight - 1 - y) < cells)
                    obstacles[ToIndex(x, y)] = true;
    }

    public (int X, int Y) TransformPoint(Vector2 position)
    {
        var cell = (position - start) / cellSize;
        return ((int)cell.X, (int)cell.Y);
    }

    /// <summary>Blocks the cells of a rectangle, at least the one that holds its smallest corner.</summary>
    public void AddObstacle(float x, float y, float width, float height)
    {
        var (first, end) = (TransformPoint(new Vector2(x, y)), TransformPoint(new Vector2(x + width, y + height)));
        for (var cellX = first.X; cellX <= Math.Max(first.X, end.X - 1); cellX++)
            for (var cellY = first.Y; cellY <= Math.Max(first.Y, end.Y - 1); cellY++)
                if (Contains(cellX, cellY)) obstacles[ToIndex(cellX, cellY)] = true;
    }

    public bool ObstacleContains((int X, int Y) cell) => Contains(cell.X, cell.Y) && obstacles[ToIndex(cell.X, cell.Y)];

    public void RemoveObstacle((int X, int Y) cell)
    {
        if (Contains(cell.X, cell.Y)) obstacles[ToIndex(cell.X, cell.Y)] = false;
    }

    public static ReadOnlySpan<(int X, int Y)> GetDirections(bool mirror) =>
        mirror ? mirrorNeighborDirections : neighborDirections;

    /// <summary>Returns a new node for each direction, or null where the grid ends.</summary>
    /// <param name="mirror">Prefers the directions to smaller y.</param>
    public Node?[] GetNeighbors(Node node, bool mirror)
    {
        var directions = GetDirections(mirror);
        var neighbors = new Node?[directions.Length];
        for (var i = 0; i < directions.Length; i++)
        {
            var (x, y) = (node.X + directions[i].X, node.Y + directions[i].Y);
            if (Contains(x, y)) neighbors[i] = new Node(x, y);
        }
        return neighbors;
    }

    /// <summary>Returns the points from start to target, both included.</summary>
    public List<Vector2> RetracePath(float startX, float startY, float targetX, float targetY, Node endNode)
    {
        var path = new List<Vector2>();
        for (var node = endNode; node != null; node = node.Parent)
            path.Add(start + new Vector2(node.X + 0.5f, node.Y + 0.5f) * cellSize);
        path.Reverse();
        path[0] = new Vector2(startX, startY);
        path[^1] = new Vector2(targetX, targetY);
        return path;
    }

    /// <summary>Blocks a cell. Returns false if it is blocked already or outside the grid.</summary>
    public bool TryBlock(int x, int y)
    {
        if (!Contains(x, y) || obstacles[ToIndex(x, y)]) return false;
        return obstacles[ToIndex(x, y)] = true;
    }

    private int ToIndex(int x, int y) => y * gridWidth + x;

    private bool Contains(int x, int y) => x >= 0 && x < gridWidth && y >= 0 && y < gridHeight;
}
