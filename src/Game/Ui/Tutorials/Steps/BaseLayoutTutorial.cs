using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>Points at a control of a screen until the player has done something.</summary>
/// <param name="uiController">Knows the open screens.</param>
/// <param name="tutorialCanvasController">The overlay, which all steps of a tutorial share.</param>
/// <param name="getMaskRect">Returns the control that the hole shows.</param>
/// <param name="getHandRect">Returns the control that the hand points at.</param>
/// <param name="handRotation">In degrees.</param>
/// <param name="getIsComplete">Skips the step if it is true before the hand appears.</param>
/// <param name="cancellationToken">Cancels the step, like the token of <see cref="Start"/>.</param>
public abstract class BaseLayoutTutorial<T>(
    UiController uiController, TutorialCanvasController tutorialCanvasController, Func<T, Control?> getMaskRect,
    Func<T, Control?> getHandRect, float handRotation, Func<bool>? getIsComplete, CancellationToken cancellationToken)
    : IMetaTutorial where T : BaseLayout
{
    private bool isStarted;

    public bool IsDimmed { get; init; } = true;

    /// <summary>False lets the player press anything else, or leave the screen.</summary>
    public bool IsForced { get; init; } = true;

    /// <summary>Whether the screen's close button works and skips the tutorial.</summary>
    public bool IsClosable { get; init; } = true;

    /// <summary>Returns a localized sentence that is shown next to the hole.</summary>
    public Func<string>? GetHint { get; init; }

    private bool IsComplete => getIsComplete?.Invoke() == true;

    public Task<bool> CanStart(CancellationToken token) => Task.FromResult(!IsComplete && !isStarted);

    public virtual async Task Start(CancellationToken token)
    {
        if (isStarted || IsComplete) return;
        using var linked = CancellationTokenSource.CreateLinkedTokenSource(token, cancellationToken);
        tutorialCanvasController.Initialize();
        isStarted = true;
        try
        {
            Block();
            var screen = await uiController.WaitForScreen<T>(linked.Token);
            if (IsComplete) return;
            await WaitForPlayer(screen, linked.Token);
        }
        finally
        {
            Block();
            tutorialCanvasController.HideAll();
            isStarted = false;
        }
    }

    /// <summary>Returns what the player is to do.</summary>
    protected abstract Task GetWaitTask(T screen, CancellationToken token);

    /// <summary>Whether the step ends without it.</summary>
    protected abstract bool GetInstantCompleteWaitTask();

    /// <summary>Returns what can be pressed now. While there is nothing, the overlay blocks all input.</summary>
    protected abstract IReadOnlyList<Button> GetTargets(T screen);

    protected void PlaceHandAndMask(T screen)
    {
        if (getHandRect(screen) is { } hand) tutorialCanvasController.SetTutorialHandPosition(hand, handRotation);
        if (getMaskRect(screen) is { } mask) tutorialCanvasController.SetMask(mask);
    }

    private async Task WaitForPlayer(T screen, CancellationToken token)
    {
        using var wait = CancellationTokenSource.CreateLinkedTokenSource(token, screen.DestroyToken);
        var press = GetWaitTask(screen, wait.Token);
        try { await tutorialCanvasController.WaitOver(uiController, screen, IsDone, token); }
        finally { wait.Cancel(); }

        bool IsDone()
        {
            if (press.IsCompletedSuccessfully || GetInstantCompleteWaitTask()) return true;
            Point(screen);
            return false;
        }
    }

    private void Block()
    {
        tutorialCanvasController.SetActiveCanvas(true);
        tutorialCanvasController.ShowOrHideMask(false);
        tutorialCanvasController.TutorialGraphicRaycaster.SetBackgroundAlpha(0);
        tutorialCanvasController.TutorialGraphicRaycaster.IsBlocked = true;
    }

    /// <summary>Runs in every frame, because screens rebuild their controls.</summary>
    private void Point(T screen)
    {
        var overlay = tutorialCanvasController.TutorialGraphicRaycaster;
        // The player may have scrolled a suggested button out of the list.
        Button[] targets = [.. GetTargets(screen).Where(button => button.IsUsable && (IsForced || button.IsUncovered))];
        overlay.IsBlocked = targets.Length == 0;
        overlay.BlocksOtherClicks = IsForced;
        overlay.IgnoresEscape = !IsForced && targets.Length == 0;
        tutorialCanvasController.SetActiveHand(targets.Length > 0);
        tutorialCanvasController.ShowOrHideMask(targets.Length > 0);
        overlay.SetBackgroundAlpha(IsDimmed && IsForced && targets.Length > 0
            ? TutorialCanvasController.DEFAULT_TUTORIAL_ALPHA : 0);
        if (targets.Length == 0) return;
        PlaceHandAndMask(screen);
        overlay.SetTargets(targets, GetHint?.Invoke(), IsClosable ? screen : null);
    }
}
