namespace Skirmish.Framework.Layout;

/// <summary>A grid filled row by row from the top left. An incomplete last row is centred.</summary>
public sealed class GridLayoutGroupWithStartCorner : LayoutGroup
{
    public enum Constraint { Flexible, FixedColumnCount, FixedRowCount }

    public Vector2 cellSize
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    } = new(100);

    public Vector2 spacing
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    }

    public Constraint constraint
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    }

    public int constraintCount
    {
        get;
        set => SetAndMarkDirty(ref field, Math.Max(value, 1));
    } = 2;

    protected override LayoutSize Measure(Axis axis)
    {
        if (constraint != Constraint.Flexible) return SizeFor(CellCount(axis), CellCount(axis));
        var rows = RowCount(CellCount(Axis.Horizontal));
        return axis == Axis.Vertical ? SizeFor(rows, rows) : SizeFor(1, (int)Math.Ceiling(Math.Sqrt(LayoutChildren.Count)));

        LayoutSize SizeFor(int minCells, int preferredCells) =>
            new(Padding.Total(axis) + Length(axis, minCells), Padding.Total(axis) + Length(axis, preferredCells));
    }

    protected override void Arrange(Axis axis)
    {
        if (LayoutChildren.Count == 0) return;
        var columns = Math.Min(CellCount(Axis.Horizontal), LayoutChildren.Count);
        var used = axis == Axis.Horizontal ? columns : Math.Min(CellCount(axis), RowCount(columns));
        var start = Padding.Leading(axis) + (InnerSize(axis) - Length(axis, used)) * AlignmentOn(axis);
        var inLastRow = LayoutChildren.Count % columns;
        for (var i = 0; i < LayoutChildren.Count; i++)
        {
            float cell = axis == Axis.Horizontal ? i % columns : i / columns;
            if (axis == Axis.Horizontal && i >= LayoutChildren.Count - inLastRow) cell += (columns - inLastRow) / 2f;
            PlaceChild(LayoutChildren[i], axis, start + cell * Step(axis), cellSize[(int)axis]);
        }
    }

    /// <summary>The number of columns or rows, from the constraint or else from the available space.</summary>
    private int CellCount(Axis axis)
    {
        if (constraint == Constraint.Flexible)
            return Step(axis) <= 0 ? int.MaxValue : Math.Max((int)((InnerSize(axis) + spacing[(int)axis] + 0.001f) / Step(axis)),
                1);
        var isFixed = constraint == Constraint.FixedColumnCount == (axis == Axis.Horizontal);
        return isFixed ? constraintCount : Math.Max(RowCount(constraintCount), 1);
    }

    private int RowCount(int columns) => (int)Math.Ceiling(LayoutChildren.Count / (double)columns);

    private float Step(Axis axis) => cellSize[(int)axis] + spacing[(int)axis];
    private float Length(Axis axis, int cells) => cells * Step(axis) - spacing[(int)axis];
}
