using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>Waits until a screen is shown, then awaits the command. The screen's destruction cancels the command.</summary>
public class TutorialLayoutAsyncCommand<T>(UiController uiController, Func<T, CancellationToken, Task> command)
    : TutorialAsyncCommand(async token =>
    {
        T? screen;
        while ((screen = uiController.GetCreatedLayout<T>()) is not { IsShowed: true }) await Frames.Next(token);
        using var linked = CancellationTokenSource.CreateLinkedTokenSource(token, screen.DestroyToken);
        await command(screen, linked.Token);
    })
    where T : BaseLayout;

public class TutorialLayoutCommand<T>(UiController uiController, Action<T> command)
    : TutorialLayoutAsyncCommand<T>(uiController, (screen, _) =>
    {
        command(screen);
        return Task.CompletedTask;
    })
    where T : BaseLayout;

/// <summary>Switches controls of a screen on or off as soon as the screen is open, before it is shown.</summary>
public abstract class BaseSetActiveLayoutTutorial<T>(UiController uiController, bool isActive) : IMetaTutorial
    where T : BaseLayout
{
    public bool CanStart(CancellationToken token) => true;

    public async Task Start(CancellationToken token)
    {
        T? screen;
        while ((screen = uiController.GetCreatedLayout<T>()) == null) await Frames.Next(token);
        SetActive(screen, isActive);
    }

    protected abstract void SetActive(T screen, bool isActive);
}

/// <summary>Switches the buttons' reaction to presses on or off; they stay visible.</summary>
public class SetActiveMultipleButtonTutorial<T>(
    UiController uiController, Func<T, IEnumerable<Button>> getButtonsToToggle, bool isActive)
    : BaseSetActiveLayoutTutorial<T>(uiController, isActive) where T : BaseLayout
{
    protected override void SetActive(T screen, bool isActive)
    {
        foreach (var button in getButtonsToToggle(screen)) button.IsEnabled = isActive;
    }
}

public sealed class SetActiveButtonTutorial<T>(UiController uiController, Func<T, Button> getButtonToToggle, bool isActive)
    : SetActiveMultipleButtonTutorial<T>(uiController, screen => [getButtonToToggle(screen)], isActive)
    where T : BaseLayout;
