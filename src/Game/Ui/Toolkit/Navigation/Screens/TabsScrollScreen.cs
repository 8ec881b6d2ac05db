namespace Skirmish.Ui.Toolkit.Navigation.Screens;

/// <summary>Tabs as the pages of a scroller, which the subclass supplies.</summary>
public abstract class TabsScrollScreen : TabsScreen
{
    protected abstract void ScrollTo(int index);

    protected virtual void ScrollTo<T>() where T : IScreen => ScrollTo(Navigation.GetScreen<T>());

    /// <summary>Scrolls to the tab that is the screen or contains it.</summary>
    protected virtual void ScrollTo(IScreen? screen)
    {
        if (screen == null) return;
        var index = screen.GetParents().Prepend(screen).Select(candidate => GetChildIndex(candidate.Id))
            .FirstOrDefault(found => found >= 0, -1);
        if (index >= 0) ScrollTo(index);
    }

    protected virtual int GetChildIndex(string screenId) => Array.IndexOf(TabIds, screenId);

    /// <summary>Call it when the player has scrolled to another page.</summary>
    protected virtual void PageChangedEventHandler(int pageIndex)
    {
        var tab = GetOrderedTab(pageIndex);
        if (tab.State != ScreenState.Focus) Navigation.Replace(tab.GetType());
    }

    protected override void ShowDefaultScreen(IScreen target)
    {
        base.ShowDefaultScreen(target);
        ScrollTo(target);
    }

    protected override void HideNonTargetScreen(IScreen? target)
    {
        base.HideNonTargetScreen(target);
        ScrollTo(target);
    }
}
