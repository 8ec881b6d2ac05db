namespace Skirmish.Engine.Canvas;

/// Parts of one size in rows, filled from left to right and from top to bottom.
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

    /// Parts in a row; 0 for as many as the width has room for.
    public int Columns
    {
        get;
        set => Set(ref field, value);
    }

    protected override Wish Measure(Axis axis)
    {
        if (axis == Axis.Vertical)
        {
            var height = Extent(axis, (Parts.Count + ColumnsInWidth - 1) / ColumnsInWidth);
            return new Wish(height, height);
        }
        // Without a number of its own, a grid would like to be about as wide as it is high.
        var liked = Columns > 0 ? Columns : (int)Math.Ceiling(Math.Sqrt(Parts.Count));
        return new Wish(Extent(axis, Columns > 0 ? Columns : 1), Extent(axis, liked));
    }

    protected internal override void Arrange(Axis axis)
    {
        var columns = ColumnsInWidth;
        var rows = (Parts.Count + columns - 1) / columns;
        var used = Extent(axis, axis == Axis.Horizontal ? Math.Min(columns, Parts.Count) : rows);
        var start = Padding.Before(axis) + (Size[(int)axis] - used) * AlignmentFrom(axis);
        var (cell, step) = (CellSize[(int)axis], CellSize[(int)axis] + Spacing[(int)axis]);
        for (var i = 0; i < Parts.Count; i++)
            Place(Parts[i], axis, start + (axis == Axis.Horizontal ? i % columns : i / columns) * step, cell);
    }

    private int ColumnsInWidth =>
        Columns > 0 ? Columns : Math.Max((int)((Inner(Axis.Horizontal) + Spacing.X + 0.01f) / (CellSize.X + Spacing.X)), 1);

    private float Extent(Axis axis, int count) =>
        Padding.Along(axis) + count * CellSize[(int)axis] + Math.Max(count - 1, 0) * Spacing[(int)axis];
}
