namespace Skirmish.Engine.Canvas;

/// <summary>
/// Scroll view content for any number of equally sized items. Only visible items have a cell; cells are recycled while scrolling.
/// </summary>
public sealed class VirtualList<TCell> : Control where TCell : Component
{
    private readonly List<TCell> cells = [];
    private readonly List<int> boundItems = [];
    private ScrollView? view;

    public required Func<TCell> CreateCell { get; init; }

    /// <summary>Binds a cell to the item with the given index.</summary>
    public required Action<TCell, int> BindCell { get; init; }

    public Axis Direction { get; init; } = Axis.Vertical;

    /// <summary>The height of a cell in a vertical list, or its width in a horizontal one.</summary>
    public float CellLength { get; init; } = 100;

    public float Spacing { get; init; }

    public int Count
    {
        get;
        set
        {
            field = Math.Max(value, 0);
            Refresh();
        }
    }

    /// <summary>All cells created so far. Unused ones are inactive.</summary>
    public IReadOnlyList<TCell> Cells => cells;

    /// <summary>The item's local rectangle, for use with <see cref="ScrollView.GetPositionCentering"/>.</summary>
    public Rect GetItemRect(int item)
    {
        var (rect, start) = (Transform.Rect, item * Stride);
        return Direction == Axis.Vertical
            ? new Rect(rect.Left, rect.Top - start - CellLength, rect.Width, CellLength)
            : new Rect(rect.Left + start, rect.Bottom, CellLength, rect.Height);
    }

    /// <summary>Rebinds all cells. Call it after the items change.</summary>
    public void Refresh()
    {
        for (var i = 0; i < boundItems.Count; i++) boundItems[i] = -1;
        if (IsActive) Update();
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnLateUpdate() => Update();

    private float Stride => CellLength + Spacing;

    private void Update()
    {
        Transform.SetSize(Direction, Math.Max(Count * Stride - Spacing, 0));
        view ??= Object.FindInParents<ScrollView>()
            ?? throw new InvalidOperationException($"{Object.Path} is not inside a ScrollView.");
        var length = view.Size[(int)Direction];
        var first = Math.Clamp((int)(ScrollOffset(view) / Stride), 0, Math.Max(Count - 1, 0));
        var needed = (int)(length / Stride) + 2;
        while (cells.Count < Math.Min(needed, Count)) AddCell();
        for (var item = first; item < first + cells.Count; item++) Bind(item);
    }

    private float ScrollOffset(ScrollView view)
    {
        var position = Transform.AnchoredPosition;
        return Direction == Axis.Vertical ? position.Y : -position.X;
    }

    private void AddCell()
    {
        var cell = CreateCell();
        cell.Object.SetParent(Object, keepWorld: false);
        cells.Add(cell);
        boundItems.Add(-1);
    }

    private void Bind(int item)
    {
        var cellIndex = item % cells.Count;
        if (boundItems[cellIndex] == item) return;
        boundItems[cellIndex] = item;
        var cell = cells[cellIndex];
        cell.Object.SetActive(item < Count);
        if (item >= Count) return;
        ((RectTransform)cell.Object.Transform).Dock(Direction, item * Stride, CellLength);
        BindCell(cell, item);
    }
}
