/*
 * Keeps the open screens as a list of entries from the bottom up, each with its own list of
 * overlays. Push files a screen as an entry or as an overlay of the top entry; Remove takes it out
 * and disposes its close subscription. The public sequences reverse both lists and are lazy, so
 * they read the state at enumeration.
 */
using static Skirmish.Ui.Screens.UiController;

namespace Skirmish.Ui.Screens;

/// <summary>The open screens, with the overlays of each.</summary>
internal sealed class LayoutStack
{
    private readonly List<OpenLayout> entries = [];

    /// <summary>
    /// With entries A and B and an overlay C on B, this is C, while TopEntry is B. Null if nothing
    /// is open.
    /// </summary>
    public LayoutWrapper? Top => entries.LastOrDefault() is { } entry ? entry.Overlays.LastOrDefault() ?? entry.LayoutWrapper : null;
    public LayoutWrapper? TopEntry => entries.LastOrDefault()?.LayoutWrapper;

    /// <summary>From the top down, like all sequences of this class.</summary>
    public IEnumerable<BaseLayout> Entries => FromTop.Select(entry => entry.LayoutWrapper.Layout);

    public IEnumerable<BaseLayout> Overlays => FromTop.SelectMany(OverlaysOf);
    public IEnumerable<BaseLayout> TopOverlays => FromTop.Take(1).SelectMany(OverlaysOf);

    /// <summary>Each entry, followed by its own overlays.</summary>
    public IEnumerable<BaseLayout> EntriesWithOverlays =>
        FromTop.SelectMany(entry => OverlaysOf(entry).Prepend(entry.LayoutWrapper.Layout));

    private IEnumerable<OpenLayout> FromTop => Enumerable.Reverse(entries);

    public bool Contains(BaseLayout layout) => EntriesWithOverlays.Contains(layout);

    public void Push(LayoutWrapper record)
    {
        // A screen that is already open moves: it leaves its old place first, so it is never
        // listed twice.
        Remove(record.Layout);
        // An overlay with no entry below it becomes an entry itself.
        if (record.Layout.IsOverlay && entries.Count > 0) entries[^1].Overlays.Add(record);
        else entries.Add(new OpenLayout(record));
    }

    /// <summary>If the screen is an entry with overlays, the lowest of them becomes the entry.</summary>
    public void Remove(BaseLayout layout)
    {
        if (entries.Find(entry => entry.LayoutWrapper.Layout == layout) is { } open)
        {
            // Must come before the promotion below, which overwrites the wrapper.
            open.LayoutWrapper.CloseSubscription?.Dispose();
            if (open.Overlays.Count == 0) entries.Remove(open);
            else
            {
                // Entry A with overlays B and C becomes entry B with overlay C, at the same place
                // in the list.
                open.LayoutWrapper = open.Overlays[0];
                open.Overlays.RemoveAt(0);
            }
            return;
        }
        foreach (var overlays in entries.Select(entry => entry.Overlays))
        {
            if (overlays.Find(overlay => overlay.Layout == layout) is not { } removed) continue;
            overlays.Remove(removed);
            removed.CloseSubscription?.Dispose();
        }
    }

    /// <summary>
    /// Goes from the top down, so overlays leave before their entry and none is promoted.
    /// </summary>
    public void Clear()
    {
        while (Top is { } top) Remove(top.Layout);
    }

    private static IEnumerable<BaseLayout> OverlaysOf(OpenLayout entry) =>
        Enumerable.Reverse(entry.Overlays).Select(overlay => overlay.Layout);
}
