/*
 * Adds typed and awaitable forms of the navigation calls. The generic methods pass on the type of
 * T and cast the result, so for a screen with a controller T has to be the controller. The waits
 * build on WaitEvent, which combines a state check with the ScreenStateChanged event. The Safe
 * methods load the template before they open the screen, because getting a screen that is not
 * warmed up throws.
 */
using Skirmish.Framework.Logging;

namespace Skirmish.Ui.Toolkit.Navigation;

public static class NavigationExtension
{
    /// <summary>
    /// Bounds the walk up the parents, so that a cycle ends. A chain of 999 parents still passes;
    /// one that reaches 1000 counts as a cycle.
    /// </summary>
    private const int MaxDepth = 1000;

    public static bool IsScreenWarmedUp<T>(this INavigation navigation) where T : IScreen =>
        navigation.IsScreenWarmedUp(typeof(T));

    public static Task WarmupScreen<T>(this INavigation navigation) where T : IScreen => navigation.WarmupScreen(typeof(T));
    public static void ReleaseScreen<T>(this INavigation navigation) where T : IScreen => navigation.ReleaseScreen(typeof(T));
    public static T GetScreen<T>(this INavigation navigation) where T : IScreen => (T)navigation.GetScreen(typeof(T));
    public static T Push<T>(this INavigation navigation) where T : IScreen => (T)navigation.Push(typeof(T));
    public static T Replace<T>(this INavigation navigation) where T : IScreen => (T)navigation.Replace(typeof(T));
    public static void Back(this INavigation navigation) => navigation.Pop();

    /// <summary>
    /// Closes a screen as soon as no other one covers it. Use it after a wait, in which other screens can have opened:
    /// <see cref="INavigation.Pop"/> would close one of them instead.
    /// </summary>
    public static async Task CloseWhenOnTop(this INavigation navigation, IScreen screen)
    {
        if (IsCovered()) await Frames.Until(() => !IsCovered());
        // The screen can leave the history during the wait, which also ends it. This check then
        // keeps Pop from closing an unrelated screen.
        if (navigation.CurrentScreen == screen) navigation.Pop();

        bool IsCovered() => navigation.CurrentScreen != screen && navigation.History.Contains(screen);
    }

    public static T Push<T, TData>(this INavigation navigation, TData? data) where T : IScreen =>
        (T)navigation.Push(typeof(T), data);

    public static T Replace<T, TData>(this INavigation navigation, TData? data) where T : IScreen =>
        (T)navigation.Replace(typeof(T), data);

    public static Task<T> Open<T>(this INavigation navigation) where T : IScreen => navigation.Open<T, object>(null);

    /// <summary>Pushes a screen and waits until it is focused.</summary>
    public static async Task<T> Open<T, TData>(this INavigation navigation, TData? data) where T : IScreen
    {
        var screen = navigation.Push<T, TData>(data);
        // WaitEvent checks the current state before it subscribes, so a focus that was reached
        // during the push is not missed.
        await navigation.WaitEvent<T>(ScreenState.Focus);
        return screen;
    }

    public static Task<T> PushSafe<T>(this INavigation navigation, bool releaseOnHide = false) where T : IScreen =>
        navigation.PushSafe<T, object>(null, releaseOnHide);

    /// <summary>Loads the screen first. <paramref name="releaseOnHide"/> unloads a lazy screen once it is hidden.</summary>
    public static Task<T> PushSafe<T, TData>(this INavigation navigation, TData? data, bool releaseOnHide = false)
        where T : IScreen => navigation.LoadAndOpen(() => navigation.Push<T, TData>(data), releaseOnHide);

    public static Task<T> ReplaceSafe<T>(this INavigation navigation, bool releaseOnHide = false) where T : IScreen =>
        navigation.ReplaceSafe<T, object>(null, releaseOnHide);

    /// <inheritdoc cref="PushSafe{T, TData}"/>
    public static Task<T> ReplaceSafe<T, TData>(this INavigation navigation, TData? data, bool releaseOnHide = false)
        where T : IScreen => navigation.LoadAndOpen(() => navigation.Replace<T, TData>(data), releaseOnHide);

    public static async Task WaitHideAndReleaseLazy<T>(this INavigation navigation) where T : IScreen
    {
        await navigation.WaitEvent<T>(ScreenState.Hide);
        // Only a config that is explicitly not lazy keeps its screen loaded. The manager still
        // refuses the release if the screen is in use again by now.
        if (navigation.GetScreenConfig(typeof(T)) is not { LazyLoad: false }) navigation.ReleaseScreen<T>();
    }

    public static Task WaitEvent<T>(this INavigation navigation, ScreenState screenState) where T : IScreen =>
        navigation.WaitEvent(typeof(T), screenState);

    public static Task WaitEvent(this IScreen screen, ScreenState screenState) =>
        screen.Navigation.WaitEvent(screen.GetType(), screenState);

    /// <summary>Completes one frame after the screen is in the state. There is no time limit.</summary>
    public static async Task WaitEvent(this INavigation navigation, Type screenType, ScreenState screenState)
    {
        // State and type are taken from the view, even if T is a controller, because the events
        // are compared with the view's type.
        var view = navigation.GetScreen(screenType).GetView();
        if (view.State != screenState)
        {
            var reached = new TaskCompletionSource();
            navigation.ScreenStateChanged += OnStateChanged;
            await reached.Task;
            navigation.ScreenStateChanged -= OnStateChanged;

            void OnStateChanged(ScreenEventData data)
            {
                // TrySetResult tolerates the state being reached again before the handler is
                // removed.
                if (data.ScreenType == view.Type && data.ScreenState == screenState) reached.TrySetResult();
            }
        }
        await Frames.Next();
    }

    /// <summary>Nearest first. A cycle is logged and yields an empty list.</summary>
    public static List<IScreen> GetParents(this IScreen? screen)
    {
        // The screen itself is not included, and a null screen gives an empty list.
        List<IScreen> parents = [];
        for (var parent = screen?.Parent; parent != null && parents.Count < MaxDepth; parent = parent.Parent) parents.Add(parent);
        if (parents.Count < MaxDepth) return parents;
        DevLog.LogException(new InvalidOperationException("Recursion depth exceeded"));
        return [];
    }

    /// <summary>
    /// Outermost parent first, ending with the direct parent.
    /// </summary>
    public static List<IScreen> GetParentsReverse(this IScreen? screen) => [.. Enumerable.Reverse(screen.GetParents())];

    /// <summary>
    /// A controller that has no view yet stands for itself.
    /// </summary>
    internal static IScreen GetView(this IScreen screen) => (screen as IScreenController)?.ScreenView ?? screen;

    private static async Task<T> LoadAndOpen<T>(this INavigation navigation, Func<T> open, bool releaseOnHide) where T : IScreen
    {
        await navigation.WarmupScreen<T>();
        var screen = open();
        // The wait starts after the screen is opened, because a reused instance that is still in
        // Hide from its last use would end it without a new hide. Forget lets the caller have the
        // screen without waiting for the hide.
        if (releaseOnHide) navigation.WaitHideAndReleaseLazy<T>().Forget();
        return screen;
    }
}
