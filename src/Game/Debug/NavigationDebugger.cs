/*
 * Subscribes to the navigation's events in the constructor and unsubscribes in Dispose, so the
 * navigation keeps a reference to this object until then. Messages are passed as functions, which
 * leaves it to DevLog whether the text is built.
 */
using Skirmish.Framework.Logging;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Debug;

/// <summary>Logs the changes of the navigation screens.</summary>
public sealed class NavigationDebugger : IDisposable
{
    private readonly INavigation navigation;

    public NavigationDebugger(INavigation navigation)
    {
        this.navigation = navigation;
        navigation.ScreenStateChanged += LogState;
        navigation.History.Changed += LogHistory;
    }

    public void Dispose()
    {
        navigation.ScreenStateChanged -= LogState;
        navigation.History.Changed -= LogHistory;
    }

    private static void LogState(ScreenEventData data) =>
        DevLog.Log(INavigation.TAG, () => $"Screen {data.ScreenId} - {data.ScreenState}");

    private void LogHistory()
    {
        // Changes of the history are left out while there is no current screen.
        if (navigation.CurrentScreen != null)
            DevLog.Log(INavigation.TAG, () => $"History changed:\n{string.Join('\n', navigation.History)}");
    }
}
