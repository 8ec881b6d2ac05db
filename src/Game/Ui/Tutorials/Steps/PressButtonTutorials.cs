using System.Reactive.Disposables;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>
/// Points at the first of some buttons of a screen until one of them is pressed. The buttons are looked up in every frame,
/// because screens rebuild them. While a popup covers the screen, the overlay is hidden so that the popup can be closed.
/// If the popup leads to another screen, the step is cancelled.
/// </summary>
public abstract class BaseLayoutTutorial<T>(
    UiController uiController, TutorialCanvasController overlay, Func<T, IEnumerable<Button>> getButtonsToPress) : IMetaTutorial
    where T : BaseLayout
{
    /// <summary>The control that the cut-out shows; by default the button.</summary>
    public Func<T, Control?>? GetMask { get; init; }

    /// <summary>Skips the step, or ends it without a press.</summary>
    public Func<bool> GetIsComplete { get; init; } = () => false;

    /// <summary>False if only <see cref="GetIsComplete"/> ends the step.</summary>
    public bool EndsOnPress { get; init; } = true;

    public bool IsDimmed { get; init; } = true;

    /// <summary>False lets the player press anything else, or leave the screen.</summary>
    public bool IsForced { get; init; } = true;

    /// <summary>Whether the screen's close button works and skips the tutorial.</summary>
    public bool IsClosable { get; init; } = true;

    /// <summary>Returns a localized sentence that is shown next to the cut-out.</summary>
    public Func<string>? GetHint { get; init; }

    public bool CanStart(CancellationToken token) => !GetIsComplete();

    public async Task Start(CancellationToken token)
    {
        var isPressed = false;
        T? screen = null;
        using var clicks = new SerialDisposable();
        try
        {
            while (!(isPressed && EndsOnPress) && !GetIsComplete())
            {
                var current = uiController.GetCreatedLayout<T>();
                if (screen != null && current != screen && !isPressed) throw new OperationCanceledException();
                screen = current;
                clicks.Disposable = Point(screen).Select(button => button.OnClick).Merge().Subscribe(_ => isPressed = true);
                await Frames.Next(token);
            }
        }
        finally { overlay.HideAll(); }
    }

    /// <summary>Returns the buttons that can be pressed now.</summary>
    private Button[] Point(T? screen)
    {
        if (screen != null && uiController.GetTopLayout() != screen)
        {
            overlay.HideAll();
            return [];
        }
        Button[] buttons = screen is { IsShowed: true } ? [.. getButtonsToPress(screen).Where(CanPress)] : [];
        if (!IsForced && buttons.Length == 0) overlay.HideAll();
        else if (!IsForced) overlay.Suggest(buttons[0]);
        else if (buttons.Length == 0) overlay.Block();
        else overlay.PointAt(
            buttons, GetMask?.Invoke(screen!) ?? buttons[0], IsDimmed, GetHint?.Invoke(), IsClosable ? screen : null);
        return buttons;

        // The player may have scrolled a suggested button out of the list.
        bool CanPress(Button button) => button.IsUsable && (IsForced || button.IsUncovered);
    }
}

public sealed class PressAnyButtonTutorial<T>(
    UiController uiController, TutorialCanvasController overlay, Func<T, IEnumerable<Button>> getButtonsToPress)
    : BaseLayoutTutorial<T>(uiController, overlay, getButtonsToPress) where T : BaseLayout;

public sealed class PressButtonTutorial<T>(
    UiController uiController, TutorialCanvasController overlay, Func<T, Button?> getButtonToPress)
    : BaseLayoutTutorial<T>(uiController, overlay, screen => getButtonToPress(screen) is { } button ? [button] : [])
    where T : BaseLayout;
