/*
 * Keeps a covering screen open for as long as a piece of server work runs, and closes it even if
 * the work throws.
 */
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

internal static class AccountNavigation
{
    /// <summary>Covers the game until the server has answered.</summary>
    public static async Task<T> RunUnderOverlay<T>(this INavigation navigation, Func<Task<T>> work)
    {
        var overlay = await navigation.PushSafe<IRemoteServicesOverlayScreen>(releaseOnHide: true);
        // The await is needed here: returning the bare task would run the finally block while the
        // work is still pending.
        try { return await work(); }
        finally { await navigation.CloseWhenOnTop(overlay); }
    }
}
