namespace Skirmish.Ui.Screens;

/// <summary>Raises a screen, with every <see cref="DrawOrder"/> inside it, above the screens below it.</summary>
public static class SortingOrderUtils
{
    public static void ChangeSortingOrder(BaseLayout screen, int minSortingOrder)
    {
        var (hasOwnOrder, saved) = (screen.GetComponent<DrawOrder>() != null, screen.GetComponent<SavedSorting>());
        // Without a saved order, the settings' own order comes from their template.
        if (screen is ISettingsLayout && hasOwnOrder && saved == null) return;
        var sortables = screen.Object.FindAllInChildren<DrawOrder>(includeInactive: true).OrderBy(item => item.Order).ToList();
        if (!hasOwnOrder) sortables.Insert(0, screen.Object.AddComponent<DrawOrder>());

        saved ??= screen.Object.AddComponent<SavedSorting>();
        saved.Orders = [.. sortables.Select(sortable => (sortable, sortable.Order))];
        foreach (var (index, sortable) in sortables.Index()) sortable.Order = minSortingOrder + index;
    }

    public static void ReturnSorting(BaseLayout screen)
    {
        if (screen.GetComponent<SavedSorting>() is not { } saved) return;
        foreach (var (sortable, previousOrder) in saved.Orders) sortable.Order = previousOrder;
        saved.Orders = [];
    }

    private sealed class SavedSorting : Component
    {
        public (DrawOrder Sortable, int PreviousOrder)[] Orders { get; set; } = [];
    }
}
