/*
 * Measures and places equal cells one axis at a time, in the order of LayoutChildren. Measure
 * reports the wanted size, and Arrange turns each child's index into a row and a column. Without
 * fixed Columns the column count follows from the current width, so heights are right only once
 * the width is final.
 */
namespace Skirmish.Engine.Canvas.Layout;

/// <summary>Lays out its children in equal cells, left to right and top to bottom.</summary>
public sealed class Grid : LayoutGroup
{
    public Vector2 CellSize
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    } = new(100);

    public Vector2 Spacing
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    }

    /// <summary>Cells per row; 0 uses as many as fit the width.</summary>
    public int Columns
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    }

    /// <summary>Centres an incomplete last row below the full ones.</summary>
    public bool CentersLastRow { get; init; }

    protected override LayoutSize Measure(Axis axis)
    {
        if (axis == Axis.Vertical)
        {
            var height = Extent(axis, (LayoutChildren.Count + ColumnCount - 1) / ColumnCount);
            return new LayoutSize(height, height);
        }
        // Without a fixed column count, the preferred shape is roughly square.
        var preferredColumns = Columns > 0 ? Columns : (int)Math.Ceiling(Math.Sqrt(LayoutChildren.Count));
        // The minimum is a single column if Columns is 0, which lets the grid shrink and wrap. For
        // 10 children the preferred width is that of 4 columns, the square root 3.16 rounded up.
        return new LayoutSize(Extent(axis, Columns > 0 ? Columns : 1), Extent(axis, preferredColumns));
    }

    protected internal override void Arrange(Axis axis)
    {
        var columns = ColumnCount;
        var rows = (LayoutChildren.Count + columns - 1) / columns;
        var used = Extent(axis, axis == Axis.Horizontal ? Math.Min(columns, LayoutChildren.Count) : rows);
        // Alignment shares out the space left over; if the cells need more than there is, the
        // difference is negative and they stick out.
        var start = Padding.Leading(axis) + (Size[(int)axis] - used) * AlignmentOn(axis);
        var (cell, step) = (CellSize[(int)axis], CellSize[(int)axis] + Spacing[(int)axis]);
        // Half the number of empty cells: 7 children in 3 columns leave 2 empty, so the last one
        // moves in by 1 column, to the middle. A single row needs no indent because the used width
        // already counts only its own cells.
        var lastRowIndent = CentersLastRow && rows > 1 ? (rows * columns - LayoutChildren.Count) / 2f : 0;
        for (var i = 0; i < LayoutChildren.Count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var index = axis == Axis.Vertical ? row : column + (row == rows - 1 ? lastRowIndent : 0);
            PlaceChild(LayoutChildren[i], axis, start + index * step, cell);
        }
    }

    /// <summary>
    /// The last cell has no spacing after it, hence the added Spacing.X; 0.01 keeps an exact fit
    /// from losing a column to rounding.
    /// </summary>
    private int ColumnCount =>
        Columns > 0 ? Columns : Math.Max((int)((InnerSize(Axis.Horizontal) + Spacing.X + 0.01f) / (CellSize.X + Spacing.X)), 1);

    /// <summary>
    /// There is one gap fewer than cells; Math.Max stops an empty grid from subtracting a gap.
    /// </summary>
    private float Extent(Axis axis, int count) =>
        Padding.Total(axis) + count * CellSize[(int)axis] + Math.Max(count - 1, 0) * Spacing[(int)axis];
}
