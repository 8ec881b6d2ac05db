using System.Reactive.Subjects;
using Skirmish.Engine.Input;
using Skirmish.Framework.Audio;

namespace Skirmish.Ui.Tutorials.Overlay;

/// <summary>
/// Covers all screens and lets the pointer through only where a tutorial points. A click elsewhere enlarges the hand for a moment.
/// </summary>
public sealed class TutorialGraphicRaycaster : DimmingLayer, IPressHandler, IClickHandler
{
    private const float FadeSeconds = 0.25f, HintMargin = 40, SideMargin = 15, EdgeMargin = 4;

    private const float HandLength = 260, HandWidth = 160, HandGrowth = 0.5f, HandGrowthSeconds = 0.5f;

    private static readonly AudioKey errorKey = "ui_error";

    public Control hint = null!;
    public Label hintText = null!;

    private readonly Subject<Button> closeClicked = new();
    private Control? maskTarget, handTarget;
    private IReadOnlyList<Control> targets = [];
    private CanvasRoot mainCanvas = null!;
    private float handGrowth, handRotation, backgroundAlpha;

    /// <summary>Added by <see cref="TutorialCanvasController"/>.</summary>
    public Control Hand { get; set; } = null!;

    /// <summary>The hole.</summary>
    public Control Mask => MaskComponent;

    public required TutorialMask MaskComponent
    {
        get;
        init => Cutout = field = value;
    }

    /// <summary>Whether nothing below the overlay can be pressed.</summary>
    public bool IsBlocked { get; set; }

    /// <summary>What the player is to press. Empty while the overlay is blocked.</summary>
    public IReadOnlyList<Control> Targets => IsPointing ? targets : [];

    public bool IsHandShown { get; set; }

    /// <summary>False for a suggestion, beside which the player can press anything.</summary>
    public bool BlocksOtherClicks { get; set; }

    /// <summary>For steps that end by themselves.</summary>
    public bool IgnoresEscape { get; set; }

    /// <summary>Emits the close button of the explained screen when it is clicked through the overlay.</summary>
    public IObservable<Button> CloseClicked => closeClicked;

    private Control? ClosableScreen { get; set; }

    private bool IsPointing => !IsBlocked && maskTarget is { IsActive: true };

    /// <summary>Resets everything that the previous step has set.</summary>
    /// <param name="canvas">All positions are relative to it.</param>
    public void Initialize(CanvasRoot canvas)
    {
        mainCanvas = canvas;
        maskTarget = null;
        handTarget = null;
        targets = [];
        IsBlocked = IgnoresEscape = false;
        BlocksOtherClicks = true;
        ClosableScreen = null;
        hintText.Text = "";
    }

    /// <summary>The background fades to this alpha.</summary>
    public void SetBackgroundAlpha(float alpha) => backgroundAlpha = alpha;

    public void SetHandTarget(Control target, float rotation) => (handTarget, handRotation) = (target, rotation);

    public void SetMaskTarget(Control target)
    {
        if (maskTarget != target) (maskTarget, targets) = (target, [target]);
    }

    /// <summary>Must follow <see cref="SetMaskTarget"/>, which makes everything in the hole a target.</summary>
    /// <param name="newTargets">They can also be pressed outside the hole.</param>
    /// <param name="hintMessage">A localized sentence, shown next to the hole.</param>
    /// <param name="closableScreen">The screen whose close button works and counts as Escape.</param>
    public void SetTargets(IReadOnlyList<Control> newTargets, string? hintMessage, Control? closableScreen) =>
        (targets, hintText.Text, ClosableScreen) = (newTargets, hintMessage ?? "", closableScreen);

    public void OnPress(Finger finger)
    {
        if (!IsPointing || FindCloseButton(finger) != null) return;
        handGrowth = HandGrowth;
        errorKey.Play();
    }

    public void OnClick(Finger finger)
    {
        if (FindCloseButton(finger) is { } close) closeClicked.OnNext(close);
    }

    protected override bool IsHitAt(Vector2 pixels) => BlocksOtherClicks && !(IsPointing
        && targets.Append(maskTarget!).Any(target => target.IsActive && target.Transform.ContainsScreenPoint(pixels)));

    protected override void OnLateUpdate()
    {
        var step = RealTime.Delta / FadeSeconds;
        Color = Color.WithAlpha(Color.A + Math.Clamp(backgroundAlpha - Color.A, -step, step));
        handGrowth = Math.Max(handGrowth - HandGrowth * RealTime.Delta / HandGrowthSeconds, 0);
        if (Hand.IsAlive()) FollowTargets();
    }

    protected override void OnDisabled() => Host.Current.KeyboardFocus.Suggested = null;

    private Button? FindCloseButton(Finger finger) => ClosableScreen?.Object.FindAllInChildren<Button>().LastOrDefault(
        button => button is { IsCancel: true, IsActive: true } && button.Transform.ContainsScreenPoint(finger.Position));

    private void FollowTargets()
    {
        Mask.Object.SetActive(IsPointing && MaskComponent.IsShown);
        Hand.Object.SetActive(IsPointing && IsHandShown && handTarget is { IsActive: true });
        hint.Object.SetActive(IsPointing && hintText.Text.Length > 0);
        Host.Current.KeyboardFocus.Suggested = Targets is [InteractiveControl first, ..] ? first : null;
        if (!IsPointing) return;
        var hole = mainCanvas.Transform.RectOf(maskTarget!.Transform);
        MaskComponent.Place(hole, Transform.Rect);
        if (Hand.IsActive)
        {
            var target = mainCanvas.Transform.RectOf(handTarget!.Transform);
            PlaceHand(target.Width > hole.Width ? hole : target);
        }
        PlaceHint(hole);
    }

    /// <summary>
    /// The hand is mirrored where it would leave the window. It points at a corner, so that the button's text stays readable.
    /// </summary>
    private void PlaceHand(Rect target)
    {
        var window = Transform.Rect;
        var side = Math.Max(target.Size.X / 2 - SideMargin, 0);
        var turn = Matrix3x2.CreateRotation(handRotation * MathF.PI / 180);
        var reach = Vector2.Transform(new Vector2(HandWidth, -HandLength), turn);
        reach.X = MathF.CopySign(Math.Max(Math.Abs(reach.X), HandWidth), reach.X);
        var mirror = new Vector2(
            target.Center.X + side + reach.X > window.Right || target.Center.X - side + reach.X < window.Left ? -1 : 1,
            target.Bottom + reach.Y < window.Bottom || target.Top + reach.Y > window.Top ? -1 : 1);
        reach *= mirror;
        if (reach.X < 0) side = Math.Min(side, target.Center.X - window.Left + reach.X);
        Hand.Transform.AnchoredPosition = target.Center
            + new Vector2(side * MathF.Sign(reach.X), (target.Size.Y / 2 - EdgeMargin) * MathF.Sign(reach.Y));
        Hand.Transform.LocalScale = new Vector3(mirror * (1 + handGrowth), 1);
        Hand.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(
            Vector3.UnitZ, handRotation * mirror.X * mirror.Y * MathF.PI / 180);
    }

    /// <summary>
    /// Above the hole and the hand, or below them in the upper half of the window, where the bars and their counters are.
    /// </summary>
    private void PlaceHint(Rect hole)
    {
        var window = Transform.Rect;
        var size = hint.Size;
        var isHandAbove = Hand.IsActive && Hand.Transform.AnchoredPosition.Y > hole.Center.Y;
        var y = hole.Center.Y > window.Center.Y
            ? hole.Bottom - HintMargin - HandLength - size.Y / 2
            : (isHandAbove ? Hand.Transform.AnchoredPosition.Y + HandLength : hole.Top) + HintMargin + size.Y / 2;
        var maxX = Math.Max((window.Width - size.X) / 2 - HintMargin, 0);
        hint.Transform.AnchoredPosition = new Vector2(Math.Clamp(hole.Center.X, -maxX, maxX), y);
    }
}
