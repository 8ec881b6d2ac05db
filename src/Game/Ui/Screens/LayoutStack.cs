namespace Skirmish.Ui.Screens;

/// <summary>A screen on the stack. <paramref name="initialize"/> passes it the data that it was requested with.</summary>
internal sealed class LayoutWrapper(BaseLayout layout, Action initialize)
{
    public BaseLayout Layout => layout;
    public Action Initialize => initialize;

    /// <summary>True for a full screen, and for an overlay that has no screen below it.</summary>
    public bool IsEntry { get; set; }

    public IDisposable? CloseSubscription { get; set; }
}

/// <summary>The open screens: entries, each followed by the overlays that were opened on top of it.</summary>
internal sealed class LayoutStack
{
    private readonly List<LayoutWrapper> records = [];

    public LayoutWrapper? Top => records.LastOrDefault();
    public LayoutWrapper? TopEntry => records.FindLast(record => record.IsEntry);

    /// <summary>From the top down, like all sequences of this class.</summary>
    public IEnumerable<BaseLayout> Entries => FromTop.Where(record => record.IsEntry).Select(record => record.Layout);

    public IEnumerable<BaseLayout> Overlays => FromTop.Where(record => !record.IsEntry).Select(record => record.Layout);
    public IEnumerable<BaseLayout> TopOverlays => FromTop.TakeWhile(record => !record.IsEntry).Select(record => record.Layout);

    /// <summary>Each entry, followed by its own overlays.</summary>
    public IEnumerable<BaseLayout> EntriesWithOverlays => records.Index()
        .OrderByDescending(item => records.FindLastIndex(item.Index, record => record.IsEntry))
        .ThenByDescending(item => item.Item.IsEntry).ThenByDescending(item => item.Index)
        .Select(item => item.Item.Layout);

    private IEnumerable<LayoutWrapper> FromTop => Enumerable.Reverse(records);

    public bool Contains(BaseLayout layout) => records.Exists(record => record.Layout == layout);

    public void Push(LayoutWrapper record)
    {
        Remove(record.Layout);
        record.IsEntry = !record.Layout.IsOverlay || records.Count == 0;
        records.Add(record);
    }

    /// <summary>If the screen is an entry with overlays, the lowest of them becomes the entry.</summary>
    public void Remove(BaseLayout layout)
    {
        var index = records.FindIndex(record => record.Layout == layout);
        if (index < 0) return;
        var removed = records[index];
        records.RemoveAt(index);
        removed.CloseSubscription?.Dispose();
        if (removed.IsEntry && index < records.Count) records[index].IsEntry = true;
    }

    public void Clear()
    {
        while (Top is { } top) Remove(top.Layout);
    }
}
