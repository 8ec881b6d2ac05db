using System.Reactive.Subjects;
using Skirmish.Framework;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Ui.Tutorials.Overlay;

public enum TutorialInterruption { Dismissed, Stalled }

/// <summary>
/// The overlay that all menu tutorials share. It reports Escape, and a target that cannot be pressed for too long.
/// </summary>
public sealed class TutorialCanvasController(TutorialCanvasContainer container) : IDisposable
{
    public const float DEFAULT_TUTORIAL_ALPHA = 0.5686275f;

    private const double MaxSecondsWithoutTarget = 5;

    private readonly Subject<TutorialInterruption> interrupted = new();
    private CanvasRoot? tutorialCanvas;
    private TutorialGraphicRaycaster raycaster = null!;
    private double secondsWithoutTarget;
    private bool ignoresEscape;
    private (Control Target, Vector2 Position)? pinnedScroll;

    public IObservable<TutorialInterruption> Interrupted => interrupted;

    /// <summary>Covers the screens with an invisible layer that takes all pointer input.</summary>
    public void Block() => Show([], null, alpha: 0);

    /// <summary>Like <see cref="Block"/>, but also ignores Escape. Only for steps that end by themselves.</summary>
    public void BlockAllInput()
    {
        Block();
        ignoresEscape = true;
    }

    /// <param name="highlighted">The control that the cut-out follows.</param>
    /// <param name="hint">A localized sentence.</param>
    /// <param name="closable">The screen whose close button works and counts as Escape.</param>
    public void PointAt(
        IReadOnlyList<Control> targets, Control highlighted, bool isDimmed, string? hint = null, Control? closable = null)
    {
        Show(targets, highlighted, isDimmed ? DEFAULT_TUTORIAL_ALPHA : 0, hint);
        raycaster.ClosableScreen = closable;
    }

    /// <summary>Shows the hand only, while the player can press anything.</summary>
    public void Suggest(Control target)
    {
        Show([target], target, alpha: 0);
        raycaster.BlocksOtherClicks = false;
    }

    public void HideAll()
    {
        SetActiveCanvas(false);
        (secondsWithoutTarget, pinnedScroll) = (0, null);
    }

    /// <summary>The next tutorial creates a new overlay.</summary>
    public void Dispose()
    {
        HideAll();
        if (tutorialCanvas.IsAlive()) tutorialCanvas.Object.Destroy();
        tutorialCanvas = null;
    }

    private void Show(IReadOnlyList<Control> targets, Control? highlighted, float alpha, string? hint = null)
    {
        if (!tutorialCanvas.IsAlive()) tutorialCanvas = CreateCanvas();
        SetActiveCanvas(true);
        (ignoresEscape, raycaster.BlocksOtherClicks, raycaster.ClosableScreen) = (false, true, null);
        raycaster.SetBackgroundAlpha(alpha);
        raycaster.SetTargets(targets, highlighted, hint);
    }

    private void SetActiveCanvas(bool isActive)
    {
        if (tutorialCanvas.IsAlive()) tutorialCanvas.Object.SetActive(isActive);
    }

    private CanvasRoot CreateCanvas()
    {
        var canvas = container.CanvasPrefab.Instantiate();
        canvas.Object.KeepAcrossSceneLoads();
        raycaster = canvas.Object.FindInChildren<TutorialGraphicRaycaster>()!;
        Host.Current.Keys.Back.Where(_ => canvas.IsActive && !ignoresEscape)
            .Subscribe(_ => interrupted.OnNext(TutorialInterruption.Dismissed)).UntilDestroyed(canvas);
        raycaster.CloseClicked.Subscribe(close =>
        {
            interrupted.OnNext(TutorialInterruption.Dismissed);
            close.Click();
        }).UntilDestroyed(canvas);
        Frames.Every.Where(_ => canvas.IsActive && raycaster.BlocksOtherClicks)
            .Subscribe(_ => WatchTarget()).UntilDestroyed(canvas);
        return canvas;
    }

    private void WatchTarget()
    {
        var target = raycaster.IsBlocked ? null : raycaster.Targets[0];
        if (target != null) KeepScrollPosition(target);
        var isWaiting = target is { IsUncovered: true } || IsBehindDialog(target ?? raycaster);
        secondsWithoutTarget = isWaiting ? 0 : secondsWithoutTarget + RealTime.Delta;
        if (secondsWithoutTarget > MaxSecondsWithoutTarget) interrupted.OnNext(TutorialInterruption.Stalled);
    }

    // The player can close a dialog above the overlay and then continue.
    private static bool IsBehindDialog(Control control) =>
        Host.Current.Canvases.HitTestAt(control.Transform.ToScreen(control.Transform.Rect.Center))
            ?.FindInParents<CanvasRoot>()?.Layer > CanvasLayers.Tutorials;

    // The wheel or a drag inside the cut-out must not scroll the target out of view.
    private void KeepScrollPosition(Control target)
    {
        if (target.Object.FindInParents<ScrollView>() is not { } list) return;
        if (pinnedScroll is { } pinned && pinned.Target == target) list.NormalizedPosition = pinned.Position;
        else if (target.IsUncovered) pinnedScroll = (target, list.NormalizedPosition);
    }
}
