using Skirmish.Engine.Canvas.Layout;

namespace Skirmish.Templates.Kit;

/// <summary>
/// Stacks the parts of a dialog. In a wide window, parts that are too high for it continue in a second column, a list gets a
/// column of its own, and parts marked with <see cref="AcrossColumns"/> separate the columns above them from those below. A part
/// marked with <see cref="KeepsWithNext"/>, such as a section title, stays above the next part.
/// </summary>
internal sealed class DialogLayout : LayoutGroup
{
    // Room for the ribbon, the close button and the counters above the frame, and a margin below it.
    private const float RoomAbove = 112, RoomBelow = 30;
    private const float MinListHeight = 640;

    // A lone button is no second column. Such a dialog is scaled down instead.
    private const float MinBalance = 0.25f;

    // A showcase may become this much higher in a column that has room.
    private const float ShowcaseGrowth = 0.4f;

    // This layout resizes lists, showcases and parts across the columns, so it remembers their size from the template.
    private readonly Dictionary<(RectTransform, Axis), float> designedSizes = [];
    private readonly List<Section> sections = [];
    private bool hasTwoColumns;

    public required float Spacing { get; init; }

    /// <summary>The largest scale in a wide window. Below 1, the dialog has only one column.</summary>
    public float MaxScale
    {
        get;
        set
        {
            field = value;
            Transform.MarkLayoutDirty();
        }
    } = 1;

    private float ColumnGap => 2 * Spacing;
    private float WideWidth => 2 * UiKit.ContentWidth + ColumnGap;
    private float SectionsHeight => sections.Sum(section => section.Height) + Spacing * Math.Max(sections.Count - 1, 0);

    /// <summary>The height that a wide window leaves for the dialog, in page units.</summary>
    private float Available => Object.FindInParents<CanvasRoot>() is { } canvas
        ? canvas.ReferenceSize.Y + 2 * canvas.Margin.Y - RoomAbove - RoomBelow
        : float.MaxValue;

    protected override LayoutSize Measure(Axis axis)
    {
        if (axis == Axis.Vertical) Divide();
        var size = Padding.Total(axis) + (axis == Axis.Vertical
            ? SectionsHeight
            : hasTwoColumns ? WideWidth : UiKit.ContentWidth);
        return new LayoutSize(size, size);
    }

    protected override void Arrange(Axis axis)
    {
        if (axis == Axis.Horizontal)
        {
            // The sections are known only after the heights. Until then, the parts keep their columns from the last pass.
            foreach (var child in LayoutChildren)
            {
                var (left, width) = ColumnOf(child);
                var length = IsAcross(child) && hasTwoColumns ? width : WidthOf(child, width);
                PlaceChild(child, axis, Padding.Left + left + (width - length) / 2, length);
            }
            return;
        }
        var top = Padding.Top;
        foreach (var section in sections)
        {
            PlaceColumn(section.Left, top, section.Height);
            PlaceColumn(section.Right, top, section.Height);
            top += section.Height + Spacing;
        }
        FitInWindow();
    }

    private void Divide()
    {
        var previous = LayoutChildren.ConvertAll(ColumnOf);
        sections.Clear();
        var isWide = Host.Current.Canvases.IsWide;
        var available = Available - Padding.Total(Axis.Vertical);
        // A list across both columns wants to be wide rather than short.
        hasTwoColumns = isWide && MaxScale >= 1
            && (HeightOf(LayoutChildren, isShort: !LayoutChildren.Exists(child => IsList(child) && IsAcross(child))) > available
                || LayoutChildren.Exists(child => IsAcross(child) && WidthOf(child, WideWidth) > UiKit.ContentWidth + Spacing));
        if (hasTwoColumns && !LayoutChildren.Exists(child => IsList(child) || IsAcross(child) || HasMark<OwnColumn>(child)))
        {
            var (left, right, height) = Split(LayoutChildren);
            hasTwoColumns = Math.Min(HeightOf(left), HeightOf(right)) > height * MinBalance;
        }
        if (!hasTwoColumns) sections.Add(new Section(LayoutChildren, [], HeightOf(LayoutChildren)));
        else
        {
            for (var i = 0; i < LayoutChildren.Count;)
            {
                var run = LayoutChildren.Skip(i).TakeWhile(child => !IsAcross(child)).ToList();
                if (run.Count == 0) run = [LayoutChildren[i]];
                i += run.Count;
                sections.Add(Split(run));
            }
        }
        ShareHeight(isWide ? available : float.MaxValue);
        // The widths are already set in this pass.
        if (!previous.SequenceEqual(LayoutChildren.Select(ColumnOf))) Transform.MarkLayoutDirty();
    }

    private Section Split(List<RectTransform> run)
    {
        var last = run.FindIndex(child => IsList(child) || HasMark<OwnColumn>(child));
        if (last >= 0)
        {
            var first = last;
            while (first > 0 && HasMark<KeepsWithNext>(run[first - 1])) first--;
            return CreateSection([.. run[..first], .. run[(last + 1)..]], run[first..(last + 1)]);
        }
        return Enumerable.Range(1, run.Count - 1).Where(count => !HasMark<KeepsWithNext>(run[count - 1]))
            .Select(count => CreateSection(run[..count], run[count..])).DefaultIfEmpty(CreateSection(run, []))
            .MinBy(section => section.Height)!;
    }

    private Section CreateSection(List<RectTransform> left, List<RectTransform> right) => left.Count == 0
        ? new Section(right, left, HeightOf(right))
        : new Section(left, right, Math.Max(HeightOf(left), HeightOf(right)));

    /// <summary>Lists give up the height that the window does not have.</summary>
    private void ShareHeight(float available)
    {
        var excess = SectionsHeight - available;
        for (var i = 0; i < sections.Count && excess > 0; i++)
        {
            var (left, right, height) = sections[i];
            var fixedHeight = Math.Max(HeightOf(left, isShort: true), HeightOf(right, isShort: true));
            var reduced = Math.Max(height - excess, fixedHeight);
            excess -= height - reduced;
            sections[i] = new Section(left, right, reduced);
        }
    }

    private void PlaceColumn(List<RectTransform> column, float top, float height)
    {
        if (column.Count == 0) return;
        var free = height - HeightOf(column);
        var showcase = hasTwoColumns ? column.Find(IsShowcase) : null;
        var growth = showcase == null ? 0 : Math.Clamp(free, 0, HeightOf(showcase) * ShowcaseGrowth);
        var position = top + Math.Max(free - growth, 0) / 2;
        foreach (var child in column)
        {
            var length = HeightOf(child) + (IsList(child) ? Math.Min(free, 0) : child == showcase ? growth : 0);
            PlaceChild(child, Axis.Vertical, position, length);
            position += length + Spacing;
        }
    }

    /// <summary>The last resort for parts that are too high even in two columns.</summary>
    private void FitInWindow()
    {
        if (Transform.Parent is { } holder)
            holder.LocalScale = new Vector3(Host.Current.Canvases.IsWide ? Math.Min(Available / Size.Y, MaxScale) : 1);
    }

    private (float Left, float Width) ColumnOf(RectTransform child)
    {
        if (!hasTwoColumns) return (0, UiKit.ContentWidth);
        foreach (var (left, right, _) in sections)
            if (right.Count > 0 && left.Contains(child)) return (0, UiKit.ContentWidth);
            else if (right.Contains(child)) return (UiKit.ContentWidth + ColumnGap, UiKit.ContentWidth);
        return (0, WideWidth);
    }

    private float HeightOf(IReadOnlyCollection<RectTransform> column, bool isShort = false) =>
        column.Sum(child => isShort && IsList(child) ? Math.Min(MinListHeight, HeightOf(child)) : HeightOf(child))
        + Spacing * Math.Max(column.Count - 1, 0);

    private float HeightOf(RectTransform child) => Measure(child, Axis.Vertical).Preferred;

    private float WidthOf(RectTransform child, float available) => Measure(child, Axis.Horizontal).FitInto(available);

    private LayoutSize Measure(RectTransform child, Axis axis)
    {
        var wanted = Resolve(child, axis);
        var isResized = child.GetLayoutSize(axis) == LayoutSize.Unset && (IsList(child) || IsShowcase(child) || IsAcross(child));
        if (!isResized || designedSizes.TryAdd((child, axis), wanted.Preferred)) return wanted;
        var designed = designedSizes[(child, axis)];
        return new LayoutSize(designed, designed, 0);
    }

    private static bool IsList(RectTransform child) =>
        child.Object.GetComponent<ScrollView>() != null || HasMark<TakesFreeHeight>(child);

    private static bool IsShowcase(RectTransform child) => HasMark<ShowcaseMark>(child);

    private static bool IsAcross(RectTransform child) => HasMark<AcrossColumns>(child);

    private static bool HasMark<T>(RectTransform child) where T : Component => child.Object.GetComponent<T>() != null;

    /// <param name="Right">Empty if the parts lie across both columns.</param>
    private sealed record Section(List<RectTransform> Left, List<RectTransform> Right, float Height);
}

/// <summary>Marks a part of a dialog that is as wide as both columns.</summary>
internal sealed class AcrossColumns : Component;

/// <summary>Marks the largest part of a dialog, which gets a column of its own.</summary>
internal sealed class OwnColumn : Component;

/// <summary>Marks a part that belongs to the part below it.</summary>
internal sealed class KeepsWithNext : Component;

/// <summary>Marks the picture of a dialog.</summary>
internal sealed class ShowcaseMark : Component;

/// <summary>Marks a part of a dialog that takes the free height, like a list.</summary>
internal sealed class TakesFreeHeight : Component;
