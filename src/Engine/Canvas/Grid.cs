/*
 * Works out one axis at a time from the cell size, the spacing and a column count. Measure reports
 * the size the grid wants and Arrange places the parts inside the size it got. Both take the
 * number of rows from ColumnCount, which may depend on the current width, so the width must be
 * final before the vertical axis is handled.
 */
namespace Skirmish.Engine.Canvas;

/// <summary>Lays out its children in equal cells, left to right and top to bottom.</summary>
public sealed class Grid : LayoutGroup
{
    public Vector2 CellSize
    {
        get;
        set => Set(ref field, value);
    } = new(100);

    public Vector2 Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Cells per row; 0 uses as many as fit the width.</summary>
    public int Columns
    {
        get;
        set => Set(ref field, value);
    }

    protected override Wish Measure(Axis axis)
    {
        if (axis == Axis.Vertical)
        {
            // Rounds up to whole rows: 7 parts in 3 columns give (7 + 2) / 3 = 3.
            var height = Extent(axis, (Parts.Count + ColumnCount - 1) / ColumnCount);
            return new Wish(height, height);
        }
        // Without a fixed column count, the preferred shape is roughly square.
        var preferredColumns = Columns > 0 ? Columns : (int)Math.Ceiling(Math.Sqrt(Parts.Count));
        return new Wish(Extent(axis, Columns > 0 ? Columns : 1), Extent(axis, preferredColumns));
    }

    protected internal override void Arrange(Axis axis)
    {
        var columns = ColumnCount;
        var rows = (Parts.Count + columns - 1) / columns;
        var used = Extent(axis, axis == Axis.Horizontal ? Math.Min(columns, Parts.Count) : rows);
        var start = Padding.Before(axis) + (Size[(int)axis] - used) * AlignmentFrom(axis);
        var (cell, step) = (CellSize[(int)axis], CellSize[(int)axis] + Spacing[(int)axis]);
        for (var i = 0; i < Parts.Count; i++)
            Place(Parts[i], axis, start + (axis == Axis.Horizontal ? i % columns : i / columns) * step, cell);
    }

    /// <summary>
    /// Adding one spacing makes up for the last cell having none after it: an inner width of 320
    /// with cells of 100 and spacing 10 gives 330.01 / 110, so 3. The 0.01 absorbs rounding errors,
    /// and the minimum of 1 keeps the row division from dividing by zero.
    /// </summary>
    private int ColumnCount =>
        Columns > 0 ? Columns : Math.Max((int)((Inner(Axis.Horizontal) + Spacing.X + 0.01f) / (CellSize.X + Spacing.X)), 1);

    private float Extent(Axis axis, int count) =>
        Padding.Along(axis) + count * CellSize[(int)axis] + Math.Max(count - 1, 0) * Spacing[(int)axis];
}
