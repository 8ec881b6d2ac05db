using Skirmish.Framework.Tweening;
using Skirmish.Ui.Screens.Activities;

namespace Skirmish.Ui.Screens;

// Showing screens and reacting when they close.
public sealed partial class UiController
{
    private Task? closeAllPopupsLazy;

    /// <summary>Hides the overlays of the current screen one after another, except those of exactly these types.</summary>
    public async Task CloseAllPopups(params Type[] exceptLayoutTypes)
    {
        foreach (var overlay in currentLayouts.TopOverlays.ToList())
            if (!exceptLayoutTypes.Contains(overlay.GetType()) && currentLayouts.Contains(overlay)) await overlay.Hide();
    }

    /// <summary>Like <see cref="CloseAllPopups"/>, but joins a call that is still running.</summary>
    public Task CloseAllPopupsLazy(params Type[] exceptLayoutTypes)
    {
        if (closeAllPopupsLazy is not { IsCompleted: false }) closeAllPopupsLazy = CloseAllPopups(exceptLayoutTypes);
        return closeAllPopupsLazy.ForAwaiter();
    }

    /// <summary>Empties the stack, then hides and destroys its screens. Those in <paramref name="except"/> stay shown.</summary>
    /// <param name="isAllUi">Also hides the top panel and the bottom buttons.</param>
    public async Task HideAllAndClear(bool isAllUi, params BaseLayout[] except)
    {
        var layouts = currentLayouts.Overlays.Concat(currentLayouts.Entries).Except(except).ToList();
        currentLayouts.Clear();
        if (isAllUi) HideChrome();
        await Task.WhenAll(layouts.Select(HideAndReport));
        // A request may already have fetched its screen, but still wait for the hide animation of a popup.
        var inUse = currentLayouts.EntriesWithOverlays.Concat(except).Append(openingRequest?.Layout)
            .OfType<BaseLayout>().ToList();
        foreach (var layout in layouts.Except(inUse))
        {
            // A full release would also destroy an instance that was opened during the hide animations.
            var isClassInUse = inUse.Exists(open => open.GetType() == layout.GetType());
            if (isClassInUse) layoutsManager.Destroy(layout);
            else layoutsManager.Release(layout, isFullRelease: true);
        }
    }

    private Task HideAndReport(BaseLayout layout)
    {
        var wasOpen = !layout.IsClosed;
        var hidden = layout.Hide();
        if (wasOpen && layout.IsClosed) ReportClosed(layout);
        return hidden;
    }

    /// <summary>Completes when the show animation has ended, or the screen has closed or failed.</summary>
    private async Task Open(LayoutWrapper record, CancellationToken token)
    {
        var layout = record.Layout;
        LayoutWrapper? replaced = null;
        try
        {
            if (!layout.IsOverlay && currentLayouts.Top is { } top && (top.Layout != layout || !layout.IsActive))
            {
                await CloseAllPopups();
                token.ThrowIfCancellationRequested();
                // Below a screen that was only added to the stack, the previous one is still shown.
                var added = currentLayouts.TopEntry is { Layout.IsActive: false } entry ? entry : null;
                if (added != null) currentLayouts.Remove(added.Layout);
                replaced = currentLayouts.TopEntry ?? added;
                RemoveTopEntry();
            }
            Push(record);
            var shown = ShowAndInitializeLayout(record);
            await Frames.Until(() => shown.IsCompleted || layout.IsClosed, token);
            if (shown.IsCompleted) await shown;
            else shown.Forget();
        }
        catch (OperationCanceledException)
        {
            if (compositeDisposable.IsDisposed) return;
            if (!layout.IsClosed) layout.Hide().Forget();
            Remove(layout);
        }
        catch (Exception error)
        {
            Host.Current.Log.Exception(error, $"{layout.GetType().Name} cannot be shown");
            Host.Current.Log.RunGuarded(layout.ForceHide);
            Remove(layout);
            if (replaced != null && replaced.Layout != layout && replaced.Layout.IsAlive()) Open(replaced, token).Forget();
            if (currentLayouts.Top == null) lastScreenFailed.OnNext(error);
        }
    }

    private Task ShowAndInitializeLayout(LayoutWrapper record)
    {
        var layout = record.Layout;
        HighlightBottomButtons(layout);
        record.Initialize();
        if (!currentLayouts.Contains(layout)) return Task.CompletedTask;

        SortingOrderUtils.ReturnSorting(layout);
        SortingOrderUtils.ChangeSortingOrder(layout, GetSortingOrder(layout));
        ApplyChrome(layout, !layout.SelfHandleCurrencyCounters, currentLayouts.TopEntry?.Layout.HasBottomButtons ?? false);
        var settingsHidden = HideSettings(except: layout);
        var shown = layout.Show();
        // The others fade in when they are shown again.
        if (IsDialog(layout.Object)) FadeDialogs(currentLayouts.TopOverlays.Where(other => other != layout), isVisible: false);
        if (OpensByItself(layout)) layout.IgnoreFirstClicks().Forget();
        layout.Object.SiblingIndex = int.MaxValue;
        openLayout.Publish(layout);

        // Last, because it closes the screen if its activity has already ended.
        if (layout is IActivityLayout activityLayout) CommonUiData.ActivityLayoutsObserver.Add(activityLayout);
        return Task.WhenAll(settingsHidden, shown);
    }

    private static bool IsDialog(SceneObject screen) => screen.FindInChildren<FocusScope>() != null;

    private static void FadeDialogs(IEnumerable<BaseLayout> layouts, bool isVisible)
    {
        foreach (var dialog in layouts.Select(layout => layout.Object).Where(IsDialog))
            (isVisible ? Fade.In(dialog) : Fade.Out(dialog, isDisable: false))?.InRealTime();
    }

    private bool OpensByItself(BaseLayout layout) => currentLayouts.TopOverlays.ToList() is [var only] && only == layout
        && currentLayouts.TopEntry?.Layout is IMenuLayout
        && RealTime.Now - Host.Current.Pointers.LastPressTime > DoubleClickSeconds;

    // The orders of the overlays below have gaps if one of them has closed.
    private int GetSortingOrder(BaseLayout layout)
    {
        if (!currentLayouts.TopOverlays.Contains(layout)) return 0;
        // Also above an overlay that has become an entry, or that is below a screen that was only added to the stack.
        var highest = currentLayouts.EntriesWithOverlays
            .Where(other => other.IsOverlay && other != layout && other is not ISettingsLayout)
            .Max(other => other.GetComponent<DrawOrder>()?.Order);
        return ScreenOrders.PerOverlay + (highest ?? 0);
    }

    private Task HideSettings(BaseLayout? except = null) => currentLayouts.Overlays.Concat(currentLayouts.Entries)
        .FirstOrDefault(layout => layout is ISettingsLayout && layout != except)?.Hide() ?? Task.CompletedTask;

    // An individual full screen keeps its record when it closes, so that the next full screen replaces it.
    private void Push(LayoutWrapper record)
    {
        var layout = record.Layout;
        if (GetTopLayout() == layout) return;
        currentLayouts.Push(record);
        if (layout.IsIndividual && !layout.IsOverlay) return;
        record.CloseSubscription = layout.Closed().Subscribe(_ =>
        {
            ReportClosed(layout);
            Remove(layout);
        });
    }

    private void RemoveTopEntry()
    {
        if (currentLayouts.TopEntry is not { } entry) return;
        foreach (var layout in currentLayouts.TopOverlays.Append(entry.Layout).ToList())
        {
            currentLayouts.Remove(layout);
            layout.ForceHide();
            ReportClosed(layout);
            DestroyWhenHidden(layout).Forget();
        }
    }

    /// <summary>Takes a screen off the stack and, if it was on top, shows the one below again.</summary>
    private void Remove(BaseLayout layout)
    {
        var wasOnTop = GetTopLayout() == layout;
        currentLayouts.Remove(layout);
        DestroyWhenHidden(layout).Forget();
        if (wasOnTop && currentLayouts.Top is { } below && !compositeDisposable.IsDisposed)
            Open(below, layoutCancellationDisposable.Token).Forget();
    }

    private void ReportClosed(BaseLayout layout)
    {
        if (!layout.IsIndividual) layoutClosed.Publish(new LayoutClosedEventData(layout));
    }

    private async Task DestroyWhenHidden(BaseLayout layout)
    {
        if (layout.IsIndividual) return;
        await Frames.Until(() => !layout.IsActive || currentLayouts.Contains(layout));
        if (!currentLayouts.Contains(layout)) layoutsManager.Destroy(layout);
    }
}
