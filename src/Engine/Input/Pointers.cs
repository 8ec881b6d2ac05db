using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;

namespace Skirmish.Engine.Input;

/// <summary>
/// Touch and mouse input; the mouse is finger 0. The window or a test queues events in pixels from the window's top left corner.
/// At the start of the next frame they go to the controls, then to the streams.
/// </summary>
public sealed class Pointers
{
    /// <summary>How far a finger may move and still tap, in page units.</summary>
    private const float TapRadius = 15;
    private const float ZoomPerNotch = 1.1f;

    /// <summary>The <see cref="Finger.Id"/> of clicks by key.</summary>
    internal const int KeyboardFinger = -1;

    // Fractions of a control's size. One of them may be covered by another control.
    private static readonly Vector2[] clickPoints =
        [new(0.5f), new(0.25f, 0.5f), new(0.75f, 0.5f), new(0.5f, 0.25f), new(0.5f, 0.75f)];

    private readonly CanvasList canvases;
    private readonly PointerRouter router;
    private readonly List<Finger> fingers = [];
    private readonly Queue<PointerEvent> queue = new();
    private readonly IsolatedSubject<Finger> down = new(), moved = new(), up = new(), tapped = new();
    private readonly IsolatedSubject<Zoom> zoomed = new();
    private readonly IsolatedSubject<Vector2> rightClicked = new();
    private bool isMouseInWindow;

    internal Pointers(CanvasList canvases, IObservable<bool> isFocused)
    {
        this.canvases = canvases;
        router = new PointerRouter(canvases);
        isFocused.Where(hasFocus => !hasFocus).Subscribe(_ => CancelFingers());
    }

    /// <summary>The fingers that are down, in the order of their presses.</summary>
    public IReadOnlyList<Finger> Fingers => fingers;

    /// <summary>The mouse position, whether or not a button is held.</summary>
    public Vector2 MousePosition { get; private set; }

    public CursorShape Cursor => Hovered?.GetComponent<InteractiveControl>() is { IsUsable: true } control ? control.Cursor
        : IsOverWorld ? WorldCursor : CursorShape.Arrow;

    /// <summary>The shape while the mouse is over the world.</summary>
    public CursorShape WorldCursor { get; set; }

    /// <summary>The real time of the last press, also by key.</summary>
    public double LastPressTime { get; private set; } = double.NegativeInfinity;

    /// <summary>Whether the mouse is in the window and over no control.</summary>
    public bool IsOverWorld => isMouseInWindow && canvases.HitTestAt(MousePosition) == null;

    /// <summary>
    /// The object on a canvas that the mouse points at; null while the keyboard is in use. It does not change during a press.
    /// </summary>
    public SceneObject? UnderMouse => router.UnderMouse;

    internal SceneObject? Hovered => router.Hovered;

    /// <summary>Includes presses on controls; check <see cref="Finger.IsOverUi"/>.</summary>
    public IObservable<Finger> Down => down;
    public IObservable<Finger> Moved => moved;
    public IObservable<Finger> Up => up;

    /// <summary>Emits after <see cref="Up"/> if the finger stayed within the tap radius.</summary>
    public IObservable<Finger> Tapped => tapped;

    /// <summary>Wheel and pinch zoom over the world. Not emitted over controls.</summary>
    public IObservable<Zoom> Zoomed => zoomed;

    /// <summary>Right clicks on the world, in pixels. One that cancels a press is not emitted.</summary>
    public IObservable<Vector2> RightClicked => rightClicked;

    public void Press(int finger, Vector2 pixels) => queue.Enqueue(new PointerEvent(Kind.Press, finger, pixels));
    public void Move(int finger, Vector2 pixels) => queue.Enqueue(new PointerEvent(Kind.Move, finger, pixels));
    public void Release(int finger) => queue.Enqueue(new PointerEvent(Kind.Release, finger, default));

    /// <summary>Releases every finger without a click or tap; see <see cref="Finger.IsCancelled"/>.</summary>
    public void Cancel() => queue.Enqueue(new PointerEvent(Kind.Cancel, 0, default));

    /// <summary>Queues a click of the right button, which cancels a press like <see cref="Cancel"/>.</summary>
    public void RightClick(Vector2 pixels) => queue.Enqueue(new PointerEvent(Kind.RightClick, 0, pixels));

    /// <summary>Reports that the mouse left the window. Nothing is hovered until it moves again.</summary>
    public void LeaveWindow() => queue.Enqueue(new PointerEvent(Kind.Leave, 0, default));

    /// <summary>Queues a wheel event. Positive notches mean scrolling up.</summary>
    public void Scroll(float notches) => queue.Enqueue(new PointerEvent(Kind.Scroll, 0, new Vector2(0, notches)));

    /// <summary>Queues a press and release by key.</summary>
    internal void Click(Vector2 pixels)
    {
        Press(KeyboardFinger, pixels);
        Release(KeyboardFinger);
    }

    /// <summary>Returns a pixel on which a click would reach the control, or null.</summary>
    internal Vector2? FindClickPoint(Control control)
    {
        var rect = control.Transform.Rect;
        var window = new Rect(Vector2.Zero, canvases.WindowSize);
        foreach (var fraction in clickPoints)
        {
            var pixels = control.Transform.ToScreen(rect.Min + rect.Size * fraction);
            if (window.Contains(pixels) && router.IsHit(control, pixels)) return pixels;
        }
        return null;
    }

    internal void Step()
    {
        while (queue.TryDequeue(out var input))
        {
            try { Dispatch(input); }
            catch (Exception error) { Host.Current.Log.Exception(error); }
        }
        // Every frame, because controls also appear and move under a resting mouse.
        if (Find(0) == null) router.Hover(isMouseInWindow && !Host.Current.KeyboardFocus.IsInUse ? MousePosition : null);
    }

    internal void CancelFingers()
    {
        while (fingers is [.., var finger])
        {
            finger.IsCancelled = true;
            Host.Current.Log.RunGuarded(() => Release(finger));
        }
    }

    private void Dispatch(PointerEvent input)
    {
        var finger = Find(input.Finger);
        if (input.Kind is Kind.Press or Kind.Move or Kind.Scroll && input.Finger != KeyboardFinger)
            Host.Current.KeyboardFocus.OnMouseUsed();
        switch (input.Kind)
        {
            case Kind.Press when finger == null: Press(new Finger(input.Finger, input.Position)); break;
            case Kind.Move when finger != null: Move(finger, input.Position); break;
            case Kind.Move when input.Finger == 0: (MousePosition, isMouseInWindow) = (input.Position, true); break;
            case Kind.Leave: isMouseInWindow = false; break;
            case Kind.Cancel or Kind.RightClick when fingers.Count > 0: CancelFingers(); break;
            case Kind.RightClick when canvases.HitTestAt(input.Position) == null: rightClicked.Publish(input.Position); break;
            case Kind.Release when finger != null: Release(finger); break;
            case Kind.Scroll when !router.Scroll(MousePosition, input.Position.Y):
                zoomed.Publish(new Zoom(MathF.Pow(ZoomPerNotch, input.Position.Y), MousePosition));
                break;
        }
    }

    private Finger? Find(int id)
    {
        foreach (var finger in fingers)
            if (finger.Id == id) return finger;
        return null;
    }

    private void Press(Finger finger)
    {
        if (finger.Id == 0) MousePosition = finger.Position;
        LastPressTime = RealTime.Now;
        fingers.Add(finger);
        router.Press(finger);
        down.Publish(finger);
    }

    private void Move(Finger finger, Vector2 pixels)
    {
        if (finger.Id == 0) MousePosition = pixels;
        finger.PreviousPosition = finger.Position;
        finger.Position = pixels;
        finger.IsDrag |= Vector2.Distance(finger.StartPosition, pixels) > TapRadius * canvases.PixelsPerUnit;
        router.Move(finger);
        moved.Publish(finger);
        if (fingers is [{ IsOverUi: false } first, { IsOverUi: false } second])
            Pinch(finger, finger == first ? second : first);
    }

    private void Pinch(Finger moving, Finger other)
    {
        var previousDistance = Vector2.Distance(moving.PreviousPosition, other.Position);
        var distance = Vector2.Distance(moving.Position, other.Position);
        if (previousDistance > 1) zoomed.Publish(new Zoom(distance / previousDistance, (moving.Position + other.Position) / 2));
    }

    private void Release(Finger finger)
    {
        fingers.Remove(finger);
        router.Release(finger);
        up.Publish(finger);
        if (!finger.IsDrag && !finger.IsCancelled) tapped.Publish(finger);
    }

    private enum Kind { Press, Move, Release, Scroll, Cancel, Leave, RightClick }

    private readonly record struct PointerEvent(Kind Kind, int Finger, Vector2 Position);
}
