namespace Skirmish.Ui.Toolkit.Scrolling;

// The positions of the cells, and loop mode.
public sealed partial class UpdatedScroller
{
    /// <summary>Repeats the data endlessly.</summary>
    public bool loop;

    public bool loopWhileDragging = true;

    /// <summary>
    /// By cell index: the cell's length including the gap before it, and its end measured from the end of the leading padding.
    /// </summary>
    private readonly SmallList<float> cellViewSizeArray = new(), cellViewOffsetArray = new();

    private int loopFirstCellIndex;
    private float loopFirstScrollPosition, loopFirstJumpTrigger, loopLastJumpTrigger;

    /// <summary>The distance between two copies of the data.</summary>
    private float loopPeriod;

    /// <summary>The delegate's count at the last reload.</summary>
    internal int NumberOfCells { get; private set; }

    /// <summary>Setting it keeps the visible items in place.</summary>
    internal bool Loop
    {
        get => loop;
        set
        {
            if (loop == value) return;
            var position = scrollPosition;
            loop = value;
            BuildTables();
            Resize(position + (loop ? loopFirstScrollPosition : -loopFirstScrollPosition));
        }
    }

    private float LeadingPadding => padding.Leading(ScrollAxis);

    private float LastPosition => GetLeadingEdge(cellViewOffsetArray.Count - 1);

    public void ToggleLoop() => Loop = !loop;

    public float GetScrollPositionForCellViewIndex(int cellIndex, UpdatedScrollCellViewPositionEnum edge)
    {
        var isLeading = edge == UpdatedScrollCellViewPositionEnum.Before;
        if (cellViewOffsetArray.Count == 0 || cellIndex < 1 && isLeading) return 0;
        if (cellIndex >= cellViewOffsetArray.Count) return cellViewOffsetArray.Count > 1 ? cellViewOffsetArray[^2] : 0;
        return LeadingPadding + (isLeading ? cellViewOffsetArray[cellIndex - 1] + spacing : cellViewOffsetArray[Math.Max(cellIndex, 0)]);
    }

    /// <summary>The first cell that ends at or after the position, or the last cell.</summary>
    public int GetCellIndexAtPosition(float position)
    {
        var end = position - LeadingPadding + (LeadingPadding == 0 ? 0 : 1.00001f);
        var (first, last) = (0, cellViewOffsetArray.Count - 1);
        while (first < last)
        {
            var middle = (first + last) / 2;
            if (cellViewOffsetArray[middle] >= end) last = middle;
            else first = middle + 1;
        }
        return first;
    }

    private float GetLeadingEdge(int cellIndex) =>
        GetScrollPositionForCellViewIndex(cellIndex, UpdatedScrollCellViewPositionEnum.Before);

    private void Resize(float position)
    {
        RecycleAllCells();
        BuildTables();
        ScrollPosition = position;
        RefreshActive();
    }

    private void BuildTables()
    {
        (lastLoop, lastSpacing) = (loop, spacing);
        NumberOfCells = Delegate?.GetNumberOfCells(this) ?? 0;
        cellViewSizeArray.Clear();
        cellViewOffsetArray.Clear();
        for (var i = 0; i < NumberOfCells; i++) AppendCell(Delegate!.GetCellViewSize(this, i));

        loopPeriod = loop && cellViewOffsetArray.Last() is > 0 and var total ? total + spacing : 0;
        if (loopPeriod > 0) AppendLoopCopies();
        var size = Container.SizeDelta;
        size[(int)ScrollAxis] = cellViewOffsetArray.Last() + padding.Total(ScrollAxis);
        Container.SizeDelta = size;
        ApplyScrollbarRule();
    }

    private void AppendCell(float length)
    {
        var size = cellViewSizeArray.Count == 0 ? length : length + spacing;
        cellViewSizeArray.Add(size);
        cellViewOffsetArray.Add(cellViewOffsetArray.Last() + size);
    }

    private float GetCellLength(int cellIndex) => cellViewSizeArray[cellIndex] - (cellIndex > 0 ? lastSpacing : 0);

    // The list stays around the middle copy, with at least one viewport of copies on each side.
    private void AppendLoopCopies()
    {
        var total = cellViewOffsetArray.Last();
        var copiesPerSide = 1 + (total < ScrollRectSize ? (int)MathF.Ceiling(MathF.Ceiling(ScrollRectSize / total) / 2) : 0);
        for (var i = 0; i < 2 * copiesPerSide * NumberOfCells; i++) AppendCell(GetCellLength(i));

        loopFirstCellIndex = copiesPerSide * NumberOfCells;
        loopFirstScrollPosition = GetLeadingEdge(loopFirstCellIndex) + spacing / 2;
        loopFirstJumpTrigger = loopFirstScrollPosition - ScrollRectSize;
        loopLastJumpTrigger = loopFirstScrollPosition + total;
    }

    private float Wrap(float position) =>
        position < loopFirstJumpTrigger ? position + loopPeriod : position > loopLastJumpTrigger
            ? position - loopPeriod : position;

    /// <summary>Positions a rectangle along the scroll axis and stretches it across, inside the margins.</summary>
    private void Place(RectTransform rect, float start, float length, Padding margins)
    {
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        rect.OffsetMin = new Vector2(margins.Left, margins.Bottom);
        rect.OffsetMax = -new Vector2(margins.Right, margins.Top);
        rect.Dock(ScrollAxis, start, length);
    }
}
