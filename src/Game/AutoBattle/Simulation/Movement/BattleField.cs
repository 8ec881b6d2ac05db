namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>The grid of the battlefield, centred on the origin, with the cells that are blocked for one path search.</summary>
internal sealed class BattleField
{
    public const int Width = 24, Height = 32;
    public const float CellSize = 0.5f;

    public static readonly Vector2 HalfSize = new Vector2(Width, Height) * (CellSize / 2);

    private readonly bool[] obstacles = new bool[Width * Height];

    public static bool Contains(int x, int y) => x is >= 0 and < Width && y is >= 0 and < Height;

    public static (int X, int Y) TransformPoint(Vector2 position)
    {
        var cell = (position + HalfSize) / CellSize;
        return ((int)cell.X, (int)cell.Y);
    }

    public static Vector2 GetCenter(int cell) => new Vector2(cell % Width + 0.5f, cell / Width + 0.5f) * CellSize - HalfSize;

    public bool ObstacleContains(int cell) => obstacles[cell];

    public void Clear() => Array.Clear(obstacles);

    /// <summary>Blocks the cells of a rectangle, at least the one that holds its smallest corner.</summary>
    public void AddObstacle(Vector2 corner, Vector2 size)
    {
        var (first, end) = (TransformPoint(corner), TransformPoint(corner + size));
        for (var y = first.Y; y <= Math.Max(first.Y, end.Y - 1); y++)
            for (var x = first.X; x <= Math.Max(first.X, end.X - 1); x++)
                if (Contains(x, y)) obstacles[y * Width + x] = true;
    }

    /// <summary>Frees the cell of a target and its neighbours.</summary>
    public void RemoveTargetPositionObstacles(int x, int y)
    {
        for (var nearY = y - 1; nearY <= y + 1; nearY++)
            for (var nearX = x - 1; nearX <= x + 1; nearX++)
                if (Contains(nearX, nearY)) obstacles[nearY * Width + nearX] = false;
    }
}
