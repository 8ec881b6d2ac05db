using Skirmish.Framework;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Ui.Tutorials.Overlay;

public enum TutorialInterruption { Dismissed, Stalled }

/// <summary>
/// Publishes a <see cref="TutorialInterruption"/> when the player presses Escape, and when a target cannot be pressed for too long.
/// </summary>
internal sealed class TutorialWatch
{
    private const double MaxSecondsWithoutTarget = 5;

    /// <summary>For steps that end by themselves and may open several screens.</summary>
    private const double MaxSecondsWithoutPlayer = 15;

    private readonly TutorialGraphicRaycaster raycaster;
    private double secondsWithoutTarget;
    private (Control Target, Vector2 Position)? pinnedScroll;

    private TutorialWatch(TutorialGraphicRaycaster raycaster) => this.raycaster = raycaster;

    public static void Start(CanvasRoot canvas, TutorialGraphicRaycaster raycaster)
    {
        var watch = new TutorialWatch(raycaster);
        Host.Current.Keys.Back.Where(_ => canvas.IsActive && !raycaster.IgnoresEscape)
            .Subscribe(_ => Publish(TutorialInterruption.Dismissed)).UntilDestroyed(canvas);
        raycaster.CloseClicked.Subscribe(close =>
        {
            Publish(TutorialInterruption.Dismissed);
            close.Click();
        }).UntilDestroyed(canvas);
        Frames.Every.Subscribe(_ =>
        {
            if (canvas.IsActive && raycaster.BlocksOtherClicks) watch.WatchTarget();
            else (watch.secondsWithoutTarget, watch.pinnedScroll) = (0, null);
        }).UntilDestroyed(canvas);
    }

    private static void Publish(TutorialInterruption reason) => Host.Current.Broker.Publish(reason);

    private void WatchTarget()
    {
        var target = raycaster.Targets is [var first, ..] ? first : null;
        if (target != null) KeepScrollPosition(target);
        var isWaiting = !Host.Current.IsFocused.Value || target is { IsUncovered: true } || IsBehindDialog(target ?? raycaster);
        secondsWithoutTarget = isWaiting ? 0 : secondsWithoutTarget + RealTime.Delta;
        var maxSeconds = raycaster.IgnoresEscape ? MaxSecondsWithoutPlayer : MaxSecondsWithoutTarget;
        if (secondsWithoutTarget > maxSeconds) Publish(TutorialInterruption.Stalled);
    }

    // The player can close a dialog above the overlay and then continue.
    private static bool IsBehindDialog(Control control) =>
        Host.Current.Canvases.HitTestAt(control.Transform.ToScreen(control.Transform.Rect.Center))
            ?.FindInParents<CanvasRoot>()?.Layer > CanvasLayers.Tutorials;

    // The wheel or a drag inside the hole must not scroll the target out of view.
    private void KeepScrollPosition(Control target)
    {
        if (target.Object.FindInParents<ScrollView>() is not { } list) return;
        if (pinnedScroll is { } pinned && pinned.Target == target) list.NormalizedPosition = pinned.Position;
        else if (target.IsUncovered) pinnedScroll = (target, list.NormalizedPosition);
    }
}
