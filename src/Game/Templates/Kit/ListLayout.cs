using Skirmish.Engine.Canvas.Layout;

namespace Skirmish.Templates.Kit;

/// <summary>
/// Stacks the rows of a list. Where the width has room for several of them, each row goes to the shortest column. A row with a
/// flexible width, or marked with <see cref="AcrossColumns"/>, takes the full width. A row marked with <see cref="FillsLine"/>
/// takes it if it wants more than one column and no row stands beside it.
/// </summary>
internal sealed class ListLayout : LayoutGroup
{
    private readonly HashSet<RectTransform> fullRows = [];
    private float rowWidth;

    public required float Spacing { get; init; }

    /// <summary>The number of columns that the list asks its parent for.</summary>
    public int PreferredColumns
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    } = 1;

    /// <summary>Centres the last row if no other row stands beside it.</summary>
    public bool CentersLastRow { get; init; }

    protected override LayoutSize Measure(Axis axis)
    {
        if (axis == Axis.Vertical)
        {
            var height = Stack(place: false);
            return new LayoutSize(height, height);
        }
        rowWidth = LayoutChildren.Where(row => !TakesFullWidth(row)).Select(row => FillsLine(row)
            ? Resolve(row, axis).Minimum
            : Resolve(row, axis).Preferred).DefaultIfEmpty().Max();
        var columns = Math.Clamp(LayoutChildren.Count, 1, PreferredColumns);
        return new LayoutSize(
            rowWidth + Padding.Total(axis), columns * (rowWidth + Spacing) - Spacing + Padding.Total(axis));
    }

    protected override void Arrange(Axis axis)
    {
        if (axis == Axis.Vertical)
        {
            Stack(place: true);
            return;
        }
        FindFullRows();
        foreach (var row in LayoutChildren)
        {
            var width = Resolve(row, axis).FitInto(fullRows.Contains(row) ? InnerSize(axis) : rowWidth);
            PlaceChild(row, axis, Padding.Left + (InnerSize(axis) - width) / 2, width);
        }
    }

    private int ColumnCount => Math.Max((int)((InnerSize(Axis.Horizontal) + Spacing) / (rowWidth + Spacing)), 1);

    private void FindFullRows()
    {
        fullRows.Clear();
        var columnCount = ColumnCount;
        var previous = 0;
        foreach (var row in LayoutChildren)
        {
            var isAlone = previous % columnCount == 0;
            var isFull = columnCount == 1 || TakesFullWidth(row)
                || (FillsLine(row) && isAlone && Resolve(row, Axis.Horizontal).Preferred > rowWidth);
            if (isFull) fullRows.Add(row);
            previous = isFull ? 0 : previous + 1;
        }
    }

    /// <summary>Returns the total height.</summary>
    private float Stack(bool place)
    {
        var available = InnerSize(Axis.Horizontal);
        var columnCount = ColumnCount;
        var left = Padding.Left + (available - columnCount * (rowWidth + Spacing) + Spacing) / 2;
        var ends = Enumerable.Repeat(Padding.Top, columnCount).ToArray();
        foreach (var row in LayoutChildren)
        {
            var height = Resolve(row, Axis.Vertical).Preferred;
            var isFull = fullRows.Contains(row);
            var column = isFull ? 0 : ends.IndexOf(ends.Min());
            var top = isFull ? ends.Max() : ends[column];
            if (place) PlaceChild(row, Axis.Vertical, top, height);
            // The widths are final by now, so that a row can still move to its column.
            if (place && !isFull)
            {
                var isCentered = CentersLastRow && row == LayoutChildren[^1] && ends.Max() <= top;
                var start = isCentered ? (available - rowWidth) / 2 + Padding.Left : left + column * (rowWidth + Spacing);
                PlaceChild(row, Axis.Horizontal, start + (rowWidth - row.Size.X) / 2, row.Size.X);
            }
            if (isFull) Array.Fill(ends, top + height + Spacing);
            else ends[column] = top + height + Spacing;
        }
        return ends.Max() - (LayoutChildren.Count > 0 ? Spacing : 0) + Padding.Bottom;
    }

    private static bool TakesFullWidth(RectTransform row) =>
        row.Object.GetComponent<AcrossColumns>() != null || Resolve(row, Axis.Horizontal).Flexible > 0;

    private static bool FillsLine(RectTransform row) => row.Object.GetComponent<FillsLine>() != null;
}

/// <summary>Marks a row of a list that can be wider than one column.</summary>
internal sealed class FillsLine : Component;
