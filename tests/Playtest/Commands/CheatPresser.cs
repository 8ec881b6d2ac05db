/*
 * Picks one random element of the debug console per call of Press, operates it according to its
 * type, and returns a text that names it. Press enables and opens the console itself, so it can be
 * called in any state of it, and often leaves it open for the next call. Switches of the log are
 * left out, as they would change which errors a run notices.
 */
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Debug.Console;

namespace Skirmish.Playtest.Commands;

/// <summary>Uses random elements of the developers' console.</summary>
internal sealed class CheatPresser(GameSession game, RandomSource random)
{
    private static readonly string[] texts = ["", "3", "25", "abc", "-1", "99999999999", "0", "boss_skull"];

    /// <summary>Returns what was pressed.</summary>
    public string Press()
    {
        // The event toggles the access, so it is sent only while access is off.
        if (!game.Get<IDebugService>().IsEnabled) game.Host.Broker.Publish(new ToggleDebugAccessEventData());
        DebugConsole.TryShow();
        game.Wait(0.05);
        var views = game.Host.Scenes.FindAll<ElementBaseView>().Where(view => !IsLogTag(view.Object)).ToList();
        if (views.Count == 0) return "console without elements";
        var view = random.Pick(views);
        // The text is built before the element is used, because its use may change the label.
        var step = $"cheat {GroupOf(view.Object)}/{view.label.Text}";
        Use(view);
        if (random.Chance(0.7f)) CloseConsole(game);
        return step;
    }

    public static void CloseConsole(GameSession game)
    {
        // Does nothing if the console isn't there or the display is closing.
        if (!game.Host.Display.IsClosing) game.Find<DebugConsoleView>()?.main.closeBtn.Click();
    }

    /// <summary>Whether the object belongs to a switch of the log, which only decides what counts as an error.</summary>
    public static bool IsLogTag(SceneObject? target) => target != null && GroupOf(target) == "Logs";

    private static string? GroupOf(SceneObject element) => element.FindInParents<Group>()?.Name;

    private void Use(ElementBaseView view)
    {
        // Views of other types, and dropdowns without options, are left alone, though Press still
        // reports them as its step.
        switch (view)
        {
            case ElementButtonView button: button.button.Click(); break;
            case ElementToggleView toggle: toggle.toggle.Value = !toggle.toggle.Value; break;
            case ElementSelectorView selector: selector.nextBtn.Click(); break;
            case ElementDropdownView { dropdown.Options.Count: > 0 } list:
                list.dropdown.Value = random.Range(0, list.dropdown.Options.Count);
                break;
            case ElementInputView input:
                input.inputField.Focus();
                input.inputField.Value = random.Pick(texts);
                game.PressKey(Engine.Input.Key.Enter);
                break;
        }
    }
}
