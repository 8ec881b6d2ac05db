/*
 * Finds console elements by label and operates them as a developer would. StartWithConsole brings
 * up the menu and opens the console; Press, Choose and Enter then go through Find and let the game
 * run briefly, so effects can be checked as soon as they return.
 */
using Skirmish.Data.Events;
using Skirmish.Debug.Console;
using Skirmish.Engine.Input;
using Skirmish.Game.Tests.App;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests.Debug;

/// <summary>Base class of tests that press elements of the developers' console in the running game.</summary>
public abstract class ConsoleJourneyTest : MenuJourneyTest
{
    /// <summary>
    /// Configure reads both fields, so a change takes effect with the next start.
    /// </summary>
    private protected bool isEditor = true, hasDeveloperScreens;

    private protected override HostOptions Configure(HostOptions options) => options.WithSettings(settings =>
        settings with { IsEditor = isEditor, HasDeveloperScreens = hasDeveloperScreens });

    private protected void StartWithConsole(int level)
    {
        StartInMenu(level);
        OpenConsole();
    }

    private protected void OpenConsole()
    {
        // The event toggles developer mode, so calling this while the mode is on would turn it
        // off.
        Game.Host.Broker.Publish(new ToggleDebugAccessEventData());
        DebugConsole.TryShow();
        Game.Wait(0.2);
    }

    private protected List<string> Labels(string? group = null) =>
        [.. Find<ElementBaseView>(group).Select(view => view.label.Text)];

    private protected void Press(string label, string? group = null, bool toggle = false)
    {
        // Takes the first match, so a label that occurs in several groups needs the group.
        var view = Find<ElementBaseView>(group).First(view => view.label.Text == label);
        if (view is ElementToggleView on) on.toggle.Value = !on.toggle.Value;
        else ((ElementButtonView)view).button.Click();
        // Makes the caller state which kind of element it expects.
        Assert.Equal(toggle, view is ElementToggleView);
        Game.Wait(0.1);
    }

    private protected void Choose(string label, string option)
    {
        var list = Find<ElementDropdownView>().First(view => view.label.Text == label).dropdown;
        list.Value = list.Options.ToList().IndexOf(option);
        Game.Wait(0.1);
    }

    private protected void Enter(string label, string text) =>
        Submit(Find<ElementInputView>().First(view => view.label.Text == label).inputField, text);

    private protected void Submit(TextField field, string text)
    {
        field.Value = text;
        field.Focus();
        Game.Host.Keys.Press(Key.Enter);
        Game.Host.Keys.Release(Key.Enter);
        Game.Wait(0.1);
    }

    /// <summary>
    /// A null group searches the whole console; otherwise the view must sit below a Group.
    /// </summary>
    private protected IEnumerable<T> Find<T>(string? group = null) where T : ElementBaseView => Game.Host.Scenes.FindAll<T>()
        .Where(view => group == null || view.Object.FindInParents<Group>()!.Name == group);
}
