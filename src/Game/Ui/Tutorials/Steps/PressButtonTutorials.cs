using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>Points at the first of some buttons until one of them is pressed.</summary>
/// <param name="uiController">Knows the open screens.</param>
/// <param name="tutorialCanvasController">The overlay.</param>
/// <param name="getButtonsToPress">Looked up in every frame, because screens rebuild their buttons.</param>
/// <param name="getMaskRect">By default the button.</param>
/// <param name="getHandRect">By default the button.</param>
/// <param name="getIsComplete">Skips the step if it is true before the hand appears.</param>
/// <param name="getInstantCompletion">Ends the step without a press.</param>
/// <param name="handRotation">In degrees.</param>
/// <param name="cancellationToken">Cancels the step.</param>
public class PressAnyButtonTutorial<T>(
    UiController uiController, TutorialCanvasController tutorialCanvasController,
    Func<T, IEnumerable<Button>> getButtonsToPress, Func<T, Control?>? getMaskRect = null,
    Func<T, Control?>? getHandRect = null, Func<bool>? getIsComplete = null, Func<bool>? getInstantCompletion = null,
    float handRotation = 0, CancellationToken cancellationToken = default)
    : BaseLayoutTutorial<T>(
        uiController, tutorialCanvasController, getMaskRect ?? (screen => FindFirstUsable(getButtonsToPress(screen))),
        getHandRect ?? (screen => FindFirstUsable(getButtonsToPress(screen))), handRotation, getIsComplete, cancellationToken)
    where T : BaseLayout
{
    /// <summary>False if only the completion ends the step.</summary>
    public bool EndsOnPress { get; init; } = true;

    protected override Task GetWaitTask(T screen, CancellationToken token) => !EndsOnPress ? new TaskCompletionSource().Task
        : Frames.Every.StartWith(0).Select(_ => getButtonsToPress(screen).Select(button => button.OnClick).Merge()).Switch()
            .WaitForValue(token);

    protected override bool GetInstantCompleteWaitTask() => getInstantCompletion?.Invoke() == true;

    protected override IReadOnlyList<Button> GetTargets(T screen) => [.. getButtonsToPress(screen)];

    private static Button? FindFirstUsable(IEnumerable<Button> buttons) => buttons.FirstOrDefault(button => button.IsUsable);
}

/// <inheritdoc cref="PressAnyButtonTutorial{T}"/>
public class PressButtonTutorial<T>(
    UiController uiController, TutorialCanvasController tutorialCanvasController, Func<T, Button?> getButtonToPress,
    Func<T, Control?>? getMaskRect = null, Func<T, Control?>? getHandRect = null, Func<bool>? getIsComplete = null,
    Func<bool>? getInstantCompletion = null, float handRotation = 0, CancellationToken cancellationToken = default)
    : PressAnyButtonTutorial<T>(
        uiController, tutorialCanvasController, screen => getButtonToPress(screen) is { } button ? [button] : [], getMaskRect,
        getHandRect, getIsComplete, getInstantCompletion, handRotation, cancellationToken)
    where T : BaseLayout;

/// <summary>Also follows the button to another instance of the screen.</summary>
public sealed class UpdateablePressButtonTutorial<T>(
    UiController uiController, TutorialCanvasController tutorialCanvasController, Func<T, Button?> getButtonToPress,
    Func<T, Control?>? getMaskRect = null, Func<T, Control?>? getHandRect = null, Func<bool>? getIsComplete = null,
    Func<bool>? getInstantCompletion = null, float handRotation = 0, CancellationToken cancellationToken = default)
    : PressButtonTutorial<T>(
        uiController, tutorialCanvasController, getButtonToPress, getMaskRect, getHandRect, getIsComplete, getInstantCompletion,
        handRotation, cancellationToken)
    where T : BaseLayout
{
    private readonly UiController uiController = uiController;

    public override async Task Start(CancellationToken token)
    {
        using var updates = Frames.Every.Subscribe(_ =>
        {
            if (uiController.GetCreatedLayout<T>() is { } screen) PlaceHandAndMask(screen);
        });
        await base.Start(token);
    }
}
