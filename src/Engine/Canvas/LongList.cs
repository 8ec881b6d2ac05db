namespace Skirmish.Engine.Canvas;

/// The content of a scroll view with any number of equal rows. Only those in view have a cell, and cells that leave it at
/// one end come back at the other.
public sealed class LongList<TCell> : Control where TCell : Component
{
    private readonly List<TCell> cells = [];
    private readonly List<int> shown = [];
    private ScrollView? view;

    public required Func<TCell> MakeCell { get; init; }

    /// Makes a cell show the item with that number.
    public required Action<TCell, int> FillCell { get; init; }

    public Axis Direction { get; init; } = Axis.Vertical;

    /// The height of a row, or the width of a column.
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

    /// The cells that exist at the moment; those not needed are inactive.
    public IReadOnlyList<TCell> Cells => cells;

    /// Where an item is, for `ScrollView.PositionOf`.
    public Rect AreaOf(int item)
    {
        var (rect, start) = (Transform.Rect, item * Step);
        return Direction == Axis.Vertical
            ? new Rect(rect.Left, rect.Top - start - CellLength, rect.Width, CellLength)
            : new Rect(rect.Left + start, rect.Bottom, CellLength, rect.Height);
    }

    /// Fills all cells again, because the items are other ones now.
    public void Refresh()
    {
        for (var i = 0; i < shown.Count; i++) shown[i] = -1;
        if (IsActive) Update();
    }

    protected override void Enabled() => Refresh();

    protected override void Late() => Update();

    private float Step => CellLength + Spacing;

    private void Update()
    {
        Transform.SetSize(Direction, Math.Max(Count * Step - Spacing, 0));
        view ??= Object.FindAbove<ScrollView>() ?? throw new InvalidOperationException($"{Object.Path} is in no scroll view.");
        var length = view.Size[(int)Direction];
        var first = Math.Clamp((int)(Hidden(view) / Step), 0, Math.Max(Count - 1, 0));
        var needed = (int)(length / Step) + 2;
        while (cells.Count < Math.Min(needed, Count)) AddCell();
        for (var item = first; item < first + cells.Count; item++) Show(item);
    }

    /// How much of the list lies before the view.
    private float Hidden(ScrollView view)
    {
        var position = Transform.AnchoredPosition;
        return Direction == Axis.Vertical ? position.Y : -position.X;
    }

    private void AddCell()
    {
        var cell = MakeCell();
        cell.Object.SetParent(Object, keepWorld: false);
        cells.Add(cell);
        shown.Add(-1);
    }

    private void Show(int item)
    {
        var place = item % cells.Count;
        if (shown[place] == item) return;
        shown[place] = item;
        var cell = cells[place];
        cell.Object.SetActive(item < Count);
        if (item >= Count) return;
        ((RectTransform)cell.Object.Transform).Dock(Direction, item * Step, CellLength);
        FillCell(cell, item);
    }
}
