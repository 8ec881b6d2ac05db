using Skirmish.LiveOps.Conditions;

namespace Skirmish.Ui.Screens;

// Queries and waits on the open screens.
public sealed partial class UiController : ITopLayoutSource
{
    public BaseLayout? GetTopLayout() => currentLayouts.Top?.Layout;

    Type? ITopLayoutSource.TopLayoutType => GetTopLayout()?.GetType();

    /// <summary>Finds a screen on the stack, whether it is visible or not.</summary>
    public T? GetCreatedLayout<T>() where T : class => currentLayouts.EntriesWithOverlays.OfType<T>().FirstOrDefault();

    public bool HasAnyOverlays() => currentLayouts.TopOverlays.Any();

    /// <summary>Whether only the main menu or the garage is open, without overlays or pending requests.</summary>
    public bool IsMenuIdle => currentLayouts.Entries.Any()
        && IsOnly(layout => layout is IMenuLayout { MenuButtonType: MenuButtonType.Main or MenuButtonType.Garage });

    /// <summary>Waits until only the main menu, the garage or the shop is open, without overlays or pending requests.</summary>
    public Task WaitMainLayoutComplete(bool shouldWaitMainLayout, CancellationToken token = default) =>
        WaitUntilOnly(layout => layout is IMenuLayout, shouldWaitMainLayout, token);

    /// <summary>Waits until only the main menu is open, without overlays or pending requests.</summary>
    public Task WaitOnlyMainLayoutComplete(bool shouldWaitMainLayout, CancellationToken token = default) =>
        WaitUntilOnly(IsMainMenu, shouldWaitMainLayout, token);

    private static bool IsMainMenu(BaseLayout layout) => layout is IMenuLayout { MenuButtonType: MenuButtonType.Main };

    private bool IsOnly(Func<BaseLayout, bool> isAllowed) =>
        currentLayouts.Entries.All(isAllowed) && !currentLayouts.Overlays.Any() && !IsStartedShowing;

    private bool HasOpenMenuLayouts() => currentLayouts.Entries.Any(layout => layout is IMenuLayout);

    private async Task WaitUntilOnly(Func<BaseLayout, bool> isAllowed, bool shouldWaitMainLayout, CancellationToken token)
    {
        if (!shouldWaitMainLayout) await Frames.Next(token);
        await WaitFor(() => currentLayouts.Entries.Any(shouldWaitMainLayout ? IsMainMenu : isAllowed));
        if (currentLayouts.Entries.FirstOrDefault(IsMainMenu) is IMenuLayout main) await WaitFor(() => main.IsInitialized);
        await WaitFor(() => currentLayouts.Entries.Any(isAllowed));
        await WaitFor(() => IsOnly(isAllowed));

        Task WaitFor(Func<bool> condition) => condition() ? Task.CompletedTask : Frames.Until(condition, token);
    }
}
