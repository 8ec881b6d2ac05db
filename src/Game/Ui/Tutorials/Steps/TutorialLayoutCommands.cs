using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>Waits until a screen is shown, then runs the command.</summary>
public sealed class TutorialLayoutCommand<T>(UiController uiController, Action<T> command) : IMetaTutorial where T : BaseLayout
{
    public Task<bool> CanStart(CancellationToken token) => Task.FromResult(true);

    public async Task Start(CancellationToken token) => command(await uiController.WaitForScreen<T>(token));
}

/// <summary>Waits until a screen is shown, then awaits the command. The screen's destruction cancels the command.</summary>
public sealed class TutorialLayoutAsyncCommand<T>(UiController uiController, Func<T, CancellationToken, Task> command)
    : IMetaTutorial where T : BaseLayout
{
    public Task<bool> CanStart(CancellationToken token) => Task.FromResult(true);

    public async Task Start(CancellationToken token)
    {
        var screen = await uiController.WaitForScreen<T>(token);
        using var linked = CancellationTokenSource.CreateLinkedTokenSource(token, screen.DestroyToken);
        await command(screen, linked.Token);
    }
}

/// <summary>Switches controls of a screen on or off as soon as the screen is open, before it is shown.</summary>
public abstract class BaseSetActiveLayoutTutorial<T>(UiController uiController, bool isActive) : IMetaTutorial
    where T : BaseLayout
{
    public Task<bool> CanStart(CancellationToken token) => Task.FromResult(true);

    public async Task Start(CancellationToken token)
    {
        T? screen;
        while ((screen = uiController.GetCreatedLayout<T>()) == null) await Frames.Next(token);
        SetActive(screen, isActive);
    }

    protected abstract void SetActive(T screen, bool isActive);
}

/// <summary>Switches the buttons' reaction to presses on or off; they stay visible.</summary>
public sealed class SetActiveMultipleButtonTutorial<T>(
    UiController uiController, Func<T, IEnumerable<Button>> getButtonsToToggle, bool isActive)
    : BaseSetActiveLayoutTutorial<T>(uiController, isActive) where T : BaseLayout
{
    protected override void SetActive(T screen, bool isActive)
    {
        foreach (var button in getButtonsToToggle(screen)) button.IsEnabled = isActive;
    }
}

/// <inheritdoc cref="SetActiveMultipleButtonTutorial{T}"/>
public sealed class SetActiveButtonTutorial<T>(UiController uiController, Func<T, Button> getButtonToToggle, bool isActive)
    : BaseSetActiveLayoutTutorial<T>(uiController, isActive) where T : BaseLayout
{
    protected override void SetActive(T screen, bool isActive) => getButtonToToggle(screen).IsEnabled = isActive;
}
