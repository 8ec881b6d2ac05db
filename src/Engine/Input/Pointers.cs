using System.Reactive.Subjects;
using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Input;

/// Fingers and the mouse, which is the first finger. A window or a script tells what they do, in pixels from the window's
/// top left corner; controls and then the game hear of it at the next frame's beginning.
public sealed class Pointers
{
    /// How far a finger trembles, in units of the page.
    private const float TapRadius = 15;
    private const float ZoomOfNotch = 1.1f;

    private readonly CanvasList canvases;
    private readonly PointerRouter router;
    private readonly List<Finger> fingers = [];
    private readonly Queue<Act> acts = new();
    private readonly Subject<Finger> down = new(), moved = new(), up = new(), tapped = new();
    private readonly Subject<Zoom> zoomed = new();
    private bool isMouseInWindow;

    internal Pointers(CanvasList canvases, IObservable<bool> isFocused)
    {
        this.canvases = canvases;
        router = new PointerRouter(canvases, Gate);
        isFocused.Where(hasFocus => !hasFocus).Subscribe(_ => CancelFingers());
    }

    public PointerGate Gate { get; } = new();

    /// Those that touch at the moment, in the order in which they came.
    public IReadOnlyList<Finger> Fingers => fingers;

    /// Where the mouse is, pressed or not.
    public Vector2 Mouse { get; private set; }

    public CursorShape Cursor =>
        Hovered?.Get<InteractiveControl>() is { IsUsable: true } control ? control.Cursor : CursorShape.Arrow;

    internal SceneObject? Hovered => router.Hovered;

    /// Every finger is told here, those on controls too: ask it for `IsOverInterface`.
    public IObservable<Finger> Down => down;
    public IObservable<Finger> Moved => moved;
    public IObservable<Finger> Up => up;

    /// Let go where it had begun; comes after `Up`.
    public IObservable<Finger> Tapped => tapped;

    /// By the wheel, or by two fingers, and only over the world.
    public IObservable<Zoom> Zoomed => zoomed;

    public void Press(int finger, Vector2 pixels) => acts.Enqueue(new Act(Kind.Press, finger, pixels));
    public void Move(int finger, Vector2 pixels) => acts.Enqueue(new Act(Kind.Move, finger, pixels));
    public void Release(int finger) => acts.Enqueue(new Act(Kind.Release, finger, default));

    /// <summary>Releases every finger without a click or tap; see <see cref="Finger.IsCancelled"/>.</summary>
    public void Cancel() => acts.Enqueue(new Act(Kind.Cancel, 0, default));

    /// <summary>Reports that the mouse left the window. Nothing is hovered until it moves again.</summary>
    public void LeaveWindow() => acts.Enqueue(new Act(Kind.Leave, 0, default));

    /// Turns the wheel by that many notches, away from the player if above 0.
    public void Scroll(float notches) => acts.Enqueue(new Act(Kind.Scroll, 0, new Vector2(0, notches)));

    internal void Step()
    {
        while (acts.TryDequeue(out var act))
        {
            try { Tell(act); }
            catch (Exception error) { Host.Current.Log.Exception(error); }
        }
        // Every frame, because controls also appear and move under a resting mouse.
        if (Find(0) == null) router.Hover(isMouseInWindow ? Mouse : null);
    }

    internal void CancelFingers()
    {
        while (fingers is [.., var finger])
        {
            finger.IsCancelled = true;
            Host.Current.Log.Guard(() => Release(finger));
        }
    }

    private void Tell(Act act)
    {
        var finger = Find(act.Finger);
        switch (act.Kind)
        {
            case Kind.Press when finger == null: Press(new Finger(act.Finger, act.Position)); break;
            case Kind.Move when finger != null: Move(finger, act.Position); break;
            case Kind.Move when act.Finger == 0: (Mouse, isMouseInWindow) = (act.Position, true); break;
            case Kind.Leave: isMouseInWindow = false; break;
            case Kind.Cancel: CancelFingers(); break;
            case Kind.Release when finger != null: Release(finger); break;
            case Kind.Scroll when !router.Scroll(Mouse, act.Position.Y):
                zoomed.OnNext(new Zoom(MathF.Pow(ZoomOfNotch, act.Position.Y), Mouse));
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
        if (finger.Id == 0) Mouse = finger.Position;
        fingers.Add(finger);
        router.Press(finger);
        down.OnNext(finger);
    }

    private void Move(Finger finger, Vector2 pixels)
    {
        if (finger.Id == 0) Mouse = pixels;
        finger.Before = finger.Position;
        finger.Position = pixels;
        finger.HasMoved |= Vector2.Distance(finger.Start, pixels) > TapRadius * canvases.PixelsPerUnit;
        router.Move(finger);
        if (finger.IsClickOnly) return;
        moved.OnNext(finger);
        if (fingers is [{ IsOverInterface: false } first, { IsOverInterface: false } second])
            Pinch(finger, finger == first ? second : first);
    }

    private void Pinch(Finger moving, Finger resting)
    {
        var before = Vector2.Distance(moving.Before, resting.Position);
        var now = Vector2.Distance(moving.Position, resting.Position);
        if (before > 1) zoomed.OnNext(new Zoom(now / before, (moving.Position + resting.Position) / 2));
    }

    private void Release(Finger finger)
    {
        fingers.Remove(finger);
        router.Release(finger);
        up.OnNext(finger);
        if (!finger.HasMoved && !finger.IsCancelled) tapped.OnNext(finger);
    }

    private enum Kind { Press, Move, Release, Scroll, Cancel, Leave }

    private readonly record struct Act(Kind Kind, int Finger, Vector2 Position);
}
