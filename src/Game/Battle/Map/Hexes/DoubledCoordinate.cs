namespace Skirmish.Battle.Map.Hexes;

/// <summary>
/// A cell of a grid in which the rows (Q) or columns (R) are numbered in steps of two, so that no line needs to be shifted.
/// </summary>
public readonly record struct DoubledCoordinate(int col, int row)
{
    public static DoubledCoordinate QDoubledFromCube(Hex h) => new(h.Q, 2 * h.R + h.Q);
    public static DoubledCoordinate RDoubledFromCube(Hex h) => new(2 * h.Q + h.R, h.R);

    public Hex QDoubledToCube() => new(col, (row - col) / 2);
    public Hex RDoubledToCube() => new((col - row) / 2, row);
}
