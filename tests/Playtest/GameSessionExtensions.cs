using Skirmish.Data;
using Skirmish.Data.Users;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Container;
using Skirmish.Playtest.Players;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Shop.Payments;

namespace Skirmish.Playtest;

/// <summary>Steps that scripted players and journey tests share.</summary>
public static class GameSessionExtensions
{
    private const double AnimationSeconds = 1, MaxSecondsPerStep = 15;
    private const int MaxScrollNotches = 40;

    public static T Get<T>(this GameSession game) where T : notnull => game.Find<ScopeRoot>()!.Resolver.Resolve<T>();

    /// <summary>A service that the startup has published to the screens.</summary>
    public static T Service<T>(this GameSession game) where T : class => game.Get<IServicesContainer>().Get<T>();

    public static Button MenuButton(this GameSession game, MenuButtonType type) =>
        game.Get<UiController>().MenuButtons.Single(button => button.menuButtonType == type).Button;

    /// <summary>Takes effect at the next start of the game.</summary>
    /// <param name="game">The running game.</param>
    /// <param name="number">The 1-based number of the level to play next.</param>
    public static void SkipToLevel(this GameSession game, int number)
    {
        var mainIndex = number - 1 - Db.Instance.Content.TutorialLevels.Count;
        game.Host.Run(() => game.Get<IUserService>()
            .SetLevelIndex(mainIndex < 0 ? number - 1 : mainIndex, isTutorial: mainIndex < 0));
    }

    /// <summary>Taps a button and waits for the animation that follows.</summary>
    public static void Press(this GameSession game, Button button)
    {
        if (button.Object.FindInParents<MainButton>() is { } sideButton)
            game.Host.Run(() => Frames.Until(() => !sideButton.IsAlive() || sideButton.IsInPlace));
        game.Tap(button);
        game.Wait(AnimationSeconds);
    }

    /// <summary>Presses a button once it can be pressed, unless <paramref name="isOver"/> returns true first.</summary>
    public static void PressWhenReachable(
        this GameSession game, Func<Button?> find, Action? whileWaiting = null, Func<bool>? isOver = null)
    {
        for (var start = game.Seconds; isOver?.Invoke() != true && game.Errors.Count == 0; game.Wait(0.5))
        {
            if (find() is { } button && game.IsReachable(button))
            {
                game.Press(button);
                return;
            }
            if (game.Seconds - start > MaxSecondsPerStep)
                throw new DeadEndException($"{game.Get<UiController>().GetTopLayout()?.GetType().Name} does not lead on.");
            whileWaiting?.Invoke();
        }
    }

    /// <summary>Presses a button of the store's dialog and waits for the result, which takes a write to the disk.</summary>
    public static void AnswerStore(this GameSession game, Func<TestStoreScreen, Button> answer)
    {
        game.Host.Run(() => Frames.Until(() => game.Find<TestStoreScreen>() != null));
        game.Wait(AnimationSeconds);
        game.Press(answer(game.Find<TestStoreScreen>()!));
        // InAppOverlay can hide before the purchase has ended, because it has a timeout of one minute of game time.
        game.Host.Run(() => Frames.Until(() => !game.Get<IInAppService>().IsPurchasing));
    }

    public static void Close(this GameSession game, BaseLayout screen) =>
        game.Press(screen.Object.FindAllInChildren<Button>().First(button => button.IsCancel));

    /// <summary>Turns the wheel over the button's vertical list until the button can be pressed.</summary>
    public static void ScrollTo(this GameSession game, Button button)
    {
        if (button.Object.FindInParents<ScrollView>() is not { } list) return;
        var center = GameSession.CenterOf(list);
        game.Host.Pointers.Move(0, center);
        for (var i = 0; i < MaxScrollNotches && !game.IsReachable(button); i++)
        {
            game.Host.Pointers.Scroll(GameSession.CenterOf(button).Y > center.Y ? -1 : 1);
            game.Wait(0.3);
        }
    }
}
