namespace Skirmish.Ui.Toolkit.Navigation.Screens;

/// <summary>
/// A screen whose configured children are its tabs. The open tab replaces it in the history, and it stays shown as the parent.
/// </summary>
public class TabsScreen : ScreenAbstract
{
    /// <summary>The id of the tab that opens first.</summary>
    public string defaultScreen = "";

    protected INavigationApi NavigationApi => (INavigationApi)Navigation;

    protected string[] TabIds => Navigation.Config.GetScreen(Id)!.Children;

    public override void OnShow()
    {
        base.OnShow();
        Navigation.History.Changed += HandleHistoryChange;
    }

    public override void OnHide()
    {
        base.OnHide();
        Navigation.History.Changed -= HandleHistoryChange;
    }

    public override void OnFocus()
    {
        base.OnFocus();
        ShowDefaultScreen().Forget();
    }

    protected virtual async Task ShowDefaultScreen()
    {
        await Frames.LateUpdate(DestroyToken);
        if (Navigation.CurrentScreen?.Id != Id) return;
        if (defaultScreen == "") throw new ArgumentException($"Default screen is not set in {GetType().Name}");
        ShowDefaultScreen(Navigation.GetScreen(defaultScreen));
    }

    protected virtual void ShowDefaultScreen(IScreen target) => Navigation.Replace(target.GetType());

    /// <summary>Under a screen that is not a tab, the open tab stays visible.</summary>
    protected virtual void HideNonTargetScreen(IScreen? target)
    {
        var isCovered = target != null && !TabIds.Contains(target.Id);
        foreach (var index in Enumerable.Range(0, TabIds.Length))
        {
            var tab = GetOrderedTab(index);
            if (tab == target || tab.State == ScreenState.Hide) continue;
            NavigationApi.Blur(tab, target);
            if (!isCovered) NavigationApi.Hide(tab, target);
        }
    }

    protected virtual void UpdateChildrenOrder()
    {
        for (var index = 0; index < TabIds.Length; index++) GetOrderedTab(index);
    }

    protected virtual async Task OnHistoryChanged()
    {
        await Frames.LateUpdate(DestroyToken);
        HideNonTargetScreen(Navigation.CurrentScreen);
    }

    /// <summary>Creates the tab if needed and moves it to its index among its siblings.</summary>
    protected IScreen GetOrderedTab(int index)
    {
        var tab = Navigation.GetScreen(TabIds[index]);
        tab.Transform.Object.SiblingIndex = index;
        return tab;
    }

    private void HandleHistoryChange() => OnHistoryChanged().Forget();
}
