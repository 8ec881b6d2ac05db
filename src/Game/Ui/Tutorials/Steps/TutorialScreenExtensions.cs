using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>What all steps share that concern a screen.</summary>
internal static class TutorialScreenExtensions
{
    /// <summary>Waits until the screen is open, and then until it is shown.</summary>
    public static async Task<T> WaitForScreen<T>(this UiController uiController, CancellationToken token) where T : BaseLayout
    {
        T? screen;
        while ((screen = uiController.GetCreatedLayout<T>()) is not { IsShowed: true }) await Frames.Next(token);
        return screen;
    }

    /// <summary>
    /// Waits while the overlay points at the screen. A popup hides the overlay until it is closed. If it leads to another screen, the
    /// tutorial is cancelled.
    /// </summary>
    /// <param name="overlay">Points at a control of the screen.</param>
    /// <param name="uiController">Knows the open screens.</param>
    /// <param name="screen">The screen that the tutorial explains.</param>
    /// <param name="isDone">Whether the player has followed the tutorial.</param>
    /// <param name="token">Cancels the wait.</param>
    public static async Task WaitOver<T>(
        this TutorialCanvasController overlay, UiController uiController, T screen, Func<bool> isDone, CancellationToken token)
        where T : BaseLayout
    {
        while (!isDone())
        {
            if (uiController.GetCreatedLayout<T>() != screen) throw new OperationCanceledException();
            overlay.SetActiveCanvas(uiController.GetTopLayout() == screen);
            await Frames.Next(token);
        }
    }
}
