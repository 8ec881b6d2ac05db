using System.Reactive.Subjects;
using Skirmish.Engine.Input;
using Skirmish.Framework.Audio;

namespace Skirmish.Ui.Tutorials.Overlay;

/// <summary>
/// Covers all screens and lets the pointer through only on the controls that a tutorial points at. A click elsewhere enlarges the
/// hand for a moment.
/// </summary>
public sealed class TutorialGraphicRaycaster : DimmingLayer, IPressHandler, IClickHandler
{
    private const float FadeSeconds = 0.25f, MaskMargin = 10, HintMargin = 40, SideMargin = 15, EdgeMargin = 4;

    /// <summary>Keeps the frame around the cut-out inside the window.</summary>
    private const float FrameMargin = 8;

    private const float HandLength = 260, HandWidth = 160, HandGrowth = 0.5f, HandGrowthSeconds = 0.5f;

    private static readonly AudioKey errorKey = "ui_error";

    public Control hand = null!, hint = null!;
    public Label hintText = null!;

    private readonly Subject<Button> closeClicked = new();
    private Control? highlighted;
    private float handGrowth, backgroundAlpha;

    /// <summary>The hand points at the first one. Empty while the overlay blocks everything.</summary>
    public IReadOnlyList<Control> Targets { get; private set; } = [];

    public bool IsBlocked => Targets is not [{ IsActive: true }, ..];

    /// <summary>Whether clicks elsewhere are kept from the screens.</summary>
    public bool BlocksOtherClicks { get; set; }

    public Control? ClosableScreen { get; set; }

    /// <summary>Emits the close button of <see cref="ClosableScreen"/> when it is clicked through the overlay.</summary>
    public IObservable<Button> CloseClicked => closeClicked;

    /// <summary>The background fades to this alpha.</summary>
    public void SetBackgroundAlpha(float alpha) => backgroundAlpha = alpha;

    /// <param name="hintMessage">A localized sentence, shown next to the cut-out.</param>
    public void SetTargets(IReadOnlyList<Control> targets, Control? highlightedControl, string? hintMessage = null)
    {
        (Targets, highlighted, hintText.Text) = (targets, highlightedControl, hintMessage ?? "");
        Host.Current.KeyboardFocus.Suggested = Targets is [InteractiveControl target, ..] ? target : null;
        FollowTarget();
    }

    public void OnPress(Finger finger)
    {
        if (IsBlocked || FindCloseButton(finger) != null) return;
        handGrowth = HandGrowth;
        errorKey.Play();
    }

    public void OnClick(Finger finger)
    {
        if (FindCloseButton(finger) is { } close) closeClicked.OnNext(close);
    }

    protected override bool IsHitAt(Vector2 pixels) => BlocksOtherClicks
        && !Targets.Any(target => target.IsActive && target.Transform.ContainsScreenPoint(pixels));

    protected override void OnLateUpdate()
    {
        var step = RealTime.Delta / FadeSeconds;
        Color = Color.WithAlpha(Color.A + Math.Clamp(backgroundAlpha - Color.A, -step, step));
        handGrowth = Math.Max(handGrowth - HandGrowth * RealTime.Delta / HandGrowthSeconds, 0);
        FollowTarget();
    }

    protected override void OnDisabled() => Host.Current.KeyboardFocus.Suggested = null;

    private Button? FindCloseButton(Finger finger) => ClosableScreen?.Object.FindAllInChildren<Button>().LastOrDefault(
        button => button is { IsCancel: true, IsActive: true } && button.Transform.ContainsScreenPoint(finger.Position));

    private void FollowTarget()
    {
        var isPointing = !IsBlocked && highlighted is { IsActive: true };
        hand.Object.SetActive(isPointing);
        Cutout!.Object.SetActive(isPointing);
        hint.Object.SetActive(isPointing && hintText.Text.Length > 0);
        if (!isPointing) return;
        var hole = Transform.RectOf(highlighted!.Transform);
        SetMask(hole);
        var target = Transform.RectOf(Targets[0].Transform);
        SetTutorialHandPosition(target.Width > hole.Width ? hole : target);
        PlaceHint(hole);
    }

    private void SetMask(Rect hole)
    {
        var area = hole.Inflated(new Vector2(MaskMargin)).Intersected(Transform.Rect.Inflated(new Vector2(-FrameMargin)));
        (Cutout!.Transform.AnchoredPosition, Cutout.Transform.Size) = (area.Center, area.Size);
    }

    /// <summary>
    /// The hand is mirrored where it would leave the window. It points at a corner, so that the button's text stays readable.
    /// </summary>
    private void SetTutorialHandPosition(Rect target)
    {
        var side = Math.Max(target.Size.X / 2 - SideMargin, 0);
        var mirror = new Vector2(
            Transform.Rect.Right - target.Center.X - side < HandWidth ? -1 : 1,
            target.Bottom - Transform.Rect.Bottom < HandLength ? -1 : 1);
        if (mirror.X < 0) side = Math.Min(side, target.Center.X - Transform.Rect.Left - HandWidth);
        hand.Transform.AnchoredPosition = target.Center + new Vector2(side, EdgeMargin - target.Size.Y / 2) * mirror;
        hand.Transform.LocalScale = new Vector3(mirror * (1 + handGrowth), 1);
    }

    /// <summary>
    /// Above the cut-out and the hand, or below them in the upper half of the window, where the bars and their counters are.
    /// </summary>
    private void PlaceHint(Rect hole)
    {
        var (window, size, isHandAbove) = (Transform.Rect, hint.Size, hand.Transform.LocalScale.Y < 0);
        var y = hole.Center.Y > window.Center.Y
            ? hole.Bottom - HintMargin - HandLength - size.Y / 2
            : (isHandAbove ? hand.Transform.AnchoredPosition.Y + HandLength : hole.Top) + HintMargin + size.Y / 2;
        var maxX = Math.Max((window.Width - size.X) / 2 - HintMargin, 0);
        hint.Transform.AnchoredPosition = new Vector2(Math.Clamp(hole.Center.X, -maxX, maxX), y);
    }
}
