using Skirmish.Engine.Canvas.Layout;

namespace Skirmish.Templates.Kit;

/// <summary>
/// Stacks the rows of a list. Where the width has room for several of them, each row goes to the shortest column. A row with a
/// flexible width, or marked with <see cref="AcrossColumns"/>, takes the full width.
/// </summary>
internal sealed class ListLayout : LayoutGroup
{
    private float rowWidth;

    public required float Spacing { get; init; }

    protected override LayoutSize Measure(Axis axis)
    {
        if (axis == Axis.Horizontal)
            rowWidth = LayoutChildren.Where(row => !TakesFullWidth(row)).Select(row => Resolve(row, axis).Preferred)
                .DefaultIfEmpty().Max();
        var size = axis == Axis.Horizontal ? rowWidth + Padding.Total(axis) : Stack(place: false);
        return new LayoutSize(size, size);
    }

    protected override void Arrange(Axis axis)
    {
        if (axis == Axis.Vertical)
        {
            Stack(place: true);
            return;
        }
        foreach (var row in LayoutChildren)
        {
            var width = Resolve(row, axis).FitInto(InnerSize(axis));
            PlaceChild(row, axis, Padding.Left + (InnerSize(axis) - width) / 2, width);
        }
    }

    /// <summary>Returns the total height.</summary>
    private float Stack(bool place)
    {
        var available = InnerSize(Axis.Horizontal);
        var columnCount = Math.Max((int)((available + Spacing) / (rowWidth + Spacing)), 1);
        var left = Padding.Left + (available - columnCount * (rowWidth + Spacing) + Spacing) / 2;
        var ends = Enumerable.Repeat(Padding.Top, columnCount).ToArray();
        foreach (var row in LayoutChildren)
        {
            var height = Resolve(row, Axis.Vertical).Preferred;
            var isFull = columnCount == 1 || TakesFullWidth(row);
            var column = isFull ? 0 : ends.IndexOf(ends.Min());
            var top = isFull ? ends.Max() : ends[column];
            if (place) PlaceChild(row, Axis.Vertical, top, height);
            // The widths are final by now, so that a row can still move to its column.
            if (place && !isFull)
                PlaceChild(row, Axis.Horizontal, left + column * (rowWidth + Spacing) + (rowWidth - row.Size.X) / 2, row.Size.X);
            if (isFull) Array.Fill(ends, top + height + Spacing);
            else ends[column] = top + height + Spacing;
        }
        return ends.Max() - (LayoutChildren.Count > 0 ? Spacing : 0) + Padding.Bottom;
    }

    private static bool TakesFullWidth(RectTransform row) =>
        row.Object.GetComponent<AcrossColumns>() != null || Resolve(row, Axis.Horizontal).Flexible > 0;
}
