using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

internal static class NavigationQuestions
{
    /// <summary>Opens the screen and waits until the player has answered and it has closed.</summary>
    public static async Task<bool> Ask<TScreen, TData>(this INavigation navigation, TData data)
        where TScreen : AnswerScreen, IScreenData<TData> => await Answer(await navigation.PushSafe<TScreen, TData>(data));

    /// <inheritdoc cref="Ask{TScreen, TData}"/>
    public static async Task<bool> Ask<TScreen>(this INavigation navigation) where TScreen : AnswerScreen =>
        await Answer(await navigation.PushSafe<TScreen>());

    private static async Task<bool> Answer(AnswerScreen screen)
    {
        var answer = await screen.Result;
        // The screen sets its result while the navigation is still closing it.
        await Frames.Next();
        return answer;
    }

    /// <summary>Blocks the game while the server is busy.</summary>
    public static async Task<bool> WithOverlay(this INavigation navigation, Func<Task<bool>> work)
    {
        navigation.Push<IOverlayScreen, OverlayScreenData>(OverlayScreenData.Default);
        try { return await work(); }
        finally { navigation.Pop(); }
    }
}
