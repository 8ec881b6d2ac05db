/*
 * Keeps views only for the cells inside the viewport and reuses those that leave it. RefreshActive
 * turns the scroll position into a range of cell indices, and ResetVisibleCellViews recycles what
 * falls outside and asks the delegate for what is missing. The delegate normally gets its views
 * from GetCellView, which tries the pool first. In loop mode a cell index runs over all copies of
 * the data, and ToDataIndex maps it back to an item. The offset tables must be built before a
 * refresh.
 */
namespace Skirmish.Ui.Toolkit.Scrolling;

public delegate void CellViewVisibilityChangedDelegate(UpdatedScrollerCeilView cellView);

// The live cell views and their pool.
public sealed partial class UpdatedScroller
{
    /// <summary>
    /// A view taken from the pool is in neither list until AddCellView puts it among the live ones.
    /// </summary>
    private readonly SmallList<UpdatedScrollerCeilView> activeCellViews = new(), recycledCellViews = new();
    /// <summary>
    /// Tells "nothing built yet" from a real range of 0 to 0. Without it, RefreshActive could
    /// return early after RecycleAllCells and leave the list empty.
    /// </summary>
    private bool hasLiveRange;

    public event CellViewVisibilityChangedDelegate? ceilAdded, cellViewWillRecycle, ceilRecycled;
    public event Action<UpdatedScroller, UpdatedScrollerCeilView>? cellViewInstantiated, cellViewReused;

    /// <summary>In ascending cell index.</summary>
    public SmallList<UpdatedScrollerCeilView> ActiveCellViews => activeCellViews;

    /// <summary>The live range, inclusive.</summary>
    public int StartCellViewIndex { get; private set; }
    public int EndCellViewIndex { get; private set; }

    public int StartDataIndex => ToDataIndex(StartCellViewIndex);
    public int EndDataIndex => ToDataIndex(EndCellViewIndex);

    /// <summary>A pooled view with the template's identifier, or a new instance of the template.</summary>
    public UpdatedScrollerCeilView GetCellView(UpdatedScrollerCeilView template)
    {
        if (TakeFromPool(template.cellIdentifier) is { } pooled) return RaiseReused(pooled);
        // A new view raises only the instantiated event, a pooled one only the reused event.
        var created = template.Instantiate(Container.Object);
        cellViewInstantiated?.Invoke(this, created);
        return created;
    }

    /// <summary>A pooled view with the same identifier, or else the given view itself.</summary>
    public UpdatedScrollerCeilView GetExistCeilView(UpdatedScrollerCeilView view) =>
        RaiseReused(TakeFromPool(view.cellIdentifier) ?? view);

    /// <summary>
    /// Null if the item has no live view. In loop mode several copies may be live, and the one with
    /// the lowest cell index wins.
    /// </summary>
    public UpdatedScrollerCeilView? GetCellViewAtDataIndex(int dataIndex) =>
        activeCellViews.FirstOrDefault(cell => cell.DataIndex == dataIndex);

    public void RefreshActiveCellViews()
    {
        for (var i = 0; i < activeCellViews.Count; i++) activeCellViews[i].RefreshCellView();
    }

    /// <summary>Hands a live view over to the caller, and reloads the list at the same position.</summary>
    public void RemoveView(UpdatedScrollerCeilView view)
    {
        var position = scrollPosition;
        // Leaves the live list before the reload, because recycling works from that list and would
        // put the view into the pool.
        activeCellViews.Remove(view);
        ReloadData(0);
        ScrollPosition = position;
        RefreshActive();
    }

    /// <summary>Drops the references to the live and pooled views without changing them.</summary>
    public void ClearAllWithoutDestroy()
    {
        activeCellViews.Clear();
        recycledCellViews.Clear();
    }

    internal void ClearActive() => DestroyAll(activeCellViews);
    internal void ClearRecycled() => DestroyAll(recycledCellViews);

    private static void DestroyAll(SmallList<UpdatedScrollerCeilView> cells)
    {
        foreach (var cell in cells) cell.Object.DestroyNow();
        cells.Clear();
    }

    /// <summary>
    /// With 10 items, cell 23 shows item 3. The check avoids a division by zero in an empty list.
    /// </summary>
    private int ToDataIndex(int cellIndex) => NumberOfCells > 0 ? cellIndex % NumberOfCells : cellIndex;

    private UpdatedScrollerCeilView RaiseReused(UpdatedScrollerCeilView cell)
    {
        cellViewReused?.Invoke(this, cell);
        return cell;
    }

    private UpdatedScrollerCeilView? TakeFromPool(string identifier)
    {
        foreach (var cell in recycledCellViews)
        {
            if (cell.cellIdentifier != identifier) continue;
            // Removing inside the loop works because the method returns before the next step of
            // the enumeration.
            recycledCellViews.Remove(cell);
            cell.Object.SetActive(true);
            return cell;
        }
        return null;
    }

    private void RefreshActive()
    {
        if (NumberOfCells == 0 || reloadData) return;
        // Wrap shifts by exactly one period, so the same items appear at the same places. Inside
        // the triggers it returns the position unchanged and nothing moves.
        if (loop && Wrap(scrollPosition) != scrollPosition) MoveContent(Wrap(scrollPosition));
        var (start, end) = (GetCellIndexAtPosition(scrollPosition), GetCellIndexAtPosition(scrollPosition + ScrollRectSize));
        if (hasLiveRange && start == StartCellViewIndex && end == EndCellViewIndex) return;
        ResetVisibleCellViews(start, end);
    }

    private void ResetVisibleCellViews(int start, int end)
    {
        StartCellViewIndex = start;
        EndCellViewIndex = end;
        hasLiveRange = true;
        // RecycleCell removes the entry at i and the next one slides into its place, so the index
        // steps back to avoid skipping it.
        for (var i = 0; i < activeCellViews.Count; i++)
            if (activeCellViews[i].CellIndex < start || activeCellViews[i].CellIndex > end) RecycleCell(activeCellViews[i--]);
        // With nothing kept, this pair makes the first loop below empty and lets the second add
        // the whole range.
        var (firstKept, lastKept) = activeCellViews.Count > 0
            ? (activeCellViews[0].CellIndex, activeCellViews[^1].CellIndex)
            : (start, start - 1);
        // Runs downwards because each view goes to the front. With 5 to 7 kept and a new range of
        // 3 to 9, it adds 4, then 3, and the next loop adds 8 and 9, which keeps the list
        // ascending without gaps.
        for (var index = firstKept - 1; index >= start; index--) AddCellView(index, ListPositionEnum.First);
        for (var index = lastKept + 1; index <= end; index++) AddCellView(index, ListPositionEnum.Last);
    }

    private void AddCellView(int cellIndex, ListPositionEnum listPosition)
    {
        var isFirst = listPosition == ListPositionEnum.First;
        // The view gets its indices only after this call, so the delegate must rely on its
        // arguments and not on the view's own properties.
        var cell = Delegate!.GetCellView(this, ToDataIndex(cellIndex), cellIndex);
        cell.CellIndex = cellIndex;
        cell.DataIndex = ToDataIndex(cellIndex);
        cell.IsActive = true;
        if (cell.Object.Parent != Container.Object) cell.Object.SetParent(Container.Object, keepWorld: false);
        cell.Object.SiblingIndex = isFirst ? 0 : int.MaxValue;
        cell.Transform.LocalScale = Vector3.One;
        var length = GetCellLength(cellIndex);
        // The offset marks the cell's end, so its start is that minus its length without the gap.
        // With lengths of 100 and spacing of 10, cell 1 ends at 210 and starts at 110, plus the
        // leading padding.
        Place(cell.Transform, LeadingPadding + cellViewOffsetArray[cellIndex] - length, length, padding);
        if (isFirst) activeCellViews.AddStart(cell);
        else activeCellViews.Add(cell);
        ceilAdded?.Invoke(cell);
    }

    private void RecycleCell(UpdatedScrollerCeilView cell)
    {
        // Raised while the view is still live and has its indices. By the time of ceilRecycled it
        // is pooled, inactive and its indices are 0.
        cellViewWillRecycle?.Invoke(cell);
        activeCellViews.Remove(cell);
        recycledCellViews.Add(cell);
        cell.Object.SetActive(false);
        cell.CellIndex = 0;
        cell.DataIndex = 0;
        cell.IsActive = false;
        ceilRecycled?.Invoke(cell);
    }

    private void RecycleAllCells()
    {
        while (activeCellViews.Count > 0) RecycleCell(activeCellViews[0]);
        StartCellViewIndex = 0;
        EndCellViewIndex = 0;
        hasLiveRange = false;
    }
}
