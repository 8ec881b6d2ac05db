/*
 * Starts the game for a test, drives it with simulated pointer and key input, and offers small
 * screens to open. A derived test opens one of the nested layouts through Game, acts with Click or
 * PressEscape, and reads Clicks and Received from the layout. The layouts are built by the methods
 * in Templates, which are bound to template paths. Dispose ends the game and checks the error
 * list, so a test that provokes an error must take it off with ExpectError first.
 */
using Skirmish.Engine.Input;
using Skirmish.Gallery.Screens;
using Skirmish.Ui.Screens;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Game.Tests.Ui;

/// <summary>Base class of tests that run screens on the started game. Any logged error that a test leaves fails it.</summary>
public abstract class ScreenTest : IDisposable
{
    private protected PreparedGame Game { get; } = ScreenListTests.StartGame();
    private protected UiController Ui => Game.Ui;

    public void Dispose()
    {
        // Copies the errors while the game still exists and asserts last, so the game is disposed
        // even when the check fails.
        string[] errors = [.. Game.Errors];
        Game.Dispose();
        Assert.Empty(errors);
    }

    private protected void ExpectError(string text)
    {
        // Demands exactly one logged error; clearing the list then lets the check in Dispose pass.
        Assert.Contains(text, Assert.Single(Game.Errors));
        Game.Errors.Clear();
    }

    private protected void Click(Control control) => ClickAt(control.Transform.ToScreen(control.Transform.Rect.Center));

    private protected void ClickAt(Vector2 pixels)
    {
        // Press and release each get a step of their own, so the game can see the pointer down
        // before it goes up.
        Game.Host.Pointers.Press(0, pixels);
        Game.Host.Step();
        Game.Host.Pointers.Release(0);
        Game.Host.Step();
    }

    private protected void PressEscape()
    {
        Game.Host.Keys.Press(Key.Escape);
        Game.Host.Keys.Release(Key.Escape);
        Game.Wait(0.5);
    }

    /// <summary>Records its data. An action as data runs inside <see cref="Initialize"/>.</summary>
    private protected abstract class TestLayout : BaseLayout, IInitializableLayout<object>
    {
        public Button button = null!;

        public List<object> Received { get; } = [];
        public int Clicks { get; private set; }

        public void Initialize(object data, CommonUiData commonUiData)
        {
            // Stores the data before the action runs, so even an action that throws is found in
            // Received.
            Received.Add(data);
            (data as Action)?.Invoke();
        }

        protected override void OnCreated() => button.OnClick.Subscribe(_ => Clicks++);
    }

    private protected sealed class Home : TestLayout, IMenuLayout
    {
        public MenuButtonType MenuButtonType => MenuButtonType.Main;
    }

    private protected sealed class Battle : TestLayout, IBattleLayout
    {
        public override bool IsIndividual => false;
    }

    private protected class Popup : TestLayout
    {
        public override bool IsIndividual => false;
    }

    private protected sealed class Settings : Popup, ISettingsLayout;

    private protected sealed class IndividualPopup : TestLayout;

    private protected sealed class Online : TestLayout;

    private protected sealed class WithoutTemplate : TestLayout;

    private static class Templates
    {
        [Template("Tests/Home")]
        private static void Menu(Home screen)
        {
            (screen.CurrencyCounters, screen.HasBottomButtons) = (CounterType.Soft | CounterType.AccountLevelExp, true);
            screen.Has(Button(Green, "OK"));
        }

        [Template("Tests/Battle")]
        private static void Hud(Battle screen) => screen.Has(Button(Green, "OK")).HasSettingButton = true;

        [Template("Tests/Popup")]
        private static void First(Popup screen) => Build(screen);

        [Template("Tests/Popup2")]
        private static void Second(Popup screen) => Build(screen);

        [Template("Tests/Settings")]
        private static void Options(Settings screen) => Build(screen);

        [Template("Tests/IndividualPopup")]
        private static void Individual(IndividualPopup screen) => Build(screen);

        [Template("Tests/Online")]
        private static void NeedsInternet(Online screen) => screen.Has(Button(Green, "OK"));

        /// <summary>
        /// Both Popup paths lead here, so either one gives the same dimmed overlay with a centered
        /// button.
        /// </summary>
        private static void Build(TestLayout screen) => screen.Overlay().Has(Dim(), Button(Green, "OK").At(Center()));
    }
}
