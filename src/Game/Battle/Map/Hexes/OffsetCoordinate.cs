namespace Skirmish.Battle.Map.Hexes;

/// <summary>
/// A cell of a rectangular grid in which every second column (Q) or row (R) is shifted by half a cell. <see cref="EVEN"/> and
/// <see cref="ODD"/> select the shifted ones.
/// </summary>
public readonly record struct OffsetCoordinate(int col, int row)
{
    public const int EVEN = 1, ODD = -1;

    public static OffsetCoordinate QOffsetFromCube(int offset, Hex h) => new(h.Q, h.R + Shift(offset, h.Q));
    public static Hex QOffsetToCube(int offset, OffsetCoordinate h) => new(h.col, h.row - Shift(offset, h.col));
    public static OffsetCoordinate ROffsetFromCube(int offset, Hex h) => new(h.Q + Shift(offset, h.R), h.R);
    public static Hex ROffsetToCube(int offset, OffsetCoordinate h) => new(h.col - Shift(offset, h.row), h.row);

    private static int Shift(int offset, int line) => offset is EVEN or ODD
        ? (line + offset * (line & 1)) / 2
        : throw new ArgumentException("offset must be EVEN (+1) or ODD (-1)");
}
