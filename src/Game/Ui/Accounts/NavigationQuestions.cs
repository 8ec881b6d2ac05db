using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

internal static class NavigationQuestions
{
    /// <summary>Opens the screen and waits until the player has answered and it has closed.</summary>
    public static async Task<bool> Ask<TScreen, TData>(this INavigation navigation, TData data)
        where TScreen : AnswerScreen, IScreenData<TData>
    {
        var screen = await navigation.PushSafe<TScreen, TData>(data);
        var answer = await screen.Result;
        // The screen sets its result while the navigation is still closing it.
        await Frames.Next();
        return answer;
    }

    public static Task<bool> Ask(this INavigation navigation, AccountMessage message) =>
        navigation.Ask<AccountMessageScreen, AccountMessage>(message);

    /// <summary>Blocks the game while the server is busy.</summary>
    public static async Task<bool> WithOverlay(this INavigation navigation, Func<Task<bool>> work)
    {
        navigation.Push<IOverlayScreen, OverlayScreenData>(OverlayScreenData.Default);
        try { return await work(); }
        finally { navigation.Pop(); }
    }
}
