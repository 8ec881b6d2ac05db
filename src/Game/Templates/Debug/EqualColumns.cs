/*
 * Lays children out row by row in cells of one size. Measuring the width stores the widest child,
 * which decides the column count, so it has to come before measuring the height or arranging.
 */
using Skirmish.Templates.Kit;

namespace Skirmish.Templates.Debug;

/// <summary>A grid with as many equal columns as the widest child allows, up to a limit.</summary>
internal sealed class EqualColumns : LayoutGroup
{
    private const int MaxColumns = 6;
    private const float Gap = DebugKit.Gap;

    private float widest, rowHeight;

    /// <summary>
    /// One gap is added to the width because n columns have n - 1 gaps: with 1000 inside and a
    /// widest child of 240, 1008 / 248 gives 4. A child wider than the grid still gets one column.
    /// </summary>
    private int ColumnCount => Math.Clamp((int)((InnerSize(Axis.Horizontal) + Gap) / (widest + Gap)), 1, MaxColumns);

    protected override LayoutSize Measure(Axis axis)
    {
        var largest = LayoutChildren.Count == 0 ? 0 : LayoutChildren.Max(child => Resolve(child, axis).Preferred);
        if (axis == Axis.Horizontal)
        {
            widest = largest;
            return new LayoutSize(0, largest, 1);
        }
        rowHeight = largest;
        var rows = (LayoutChildren.Count + ColumnCount - 1) / ColumnCount;
        var height = Math.Max(rows * (rowHeight + Gap) - Gap, 0);
        return new LayoutSize(height, height);
    }

    protected override void Arrange(Axis axis)
    {
        var columns = ColumnCount;
        var length = axis == Axis.Vertical ? rowHeight : (InnerSize(axis) - (columns - 1) * Gap) / columns;
        foreach (var (i, child) in LayoutChildren.Index())
            PlaceChild(child, axis, (axis == Axis.Vertical ? i / columns : i % columns) * (length + Gap), length);
    }
}
