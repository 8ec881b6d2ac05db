using System.Reactive.Subjects;

namespace Skirmish.Engine.Input;

/// Fingers and the mouse, which is the first finger. A window or a script tells what they do, in pixels from the window's
/// top left corner; controls and then the game hear of it at the next frame's beginning.
public sealed class Pointers
{
    private readonly List<Finger> fingers = [];
    private readonly Queue<Act> acts = new();
    private readonly Subject<Finger> down = new(), moved = new(), up = new(), tapped = new();
    private readonly Subject<Zoom> zoomed = new();

    /// Those that touch at the moment, in the order in which they came.
    public IReadOnlyList<Finger> Fingers => fingers;

    /// Where the mouse is, pressed or not.
    public Vector2 Mouse { get; private set; }

    public IObservable<Finger> Down => down;
    public IObservable<Finger> Moved => moved;
    public IObservable<Finger> Up => up;

    /// Let go where it had begun; comes after `Up`.
    public IObservable<Finger> Tapped => tapped;

    /// By the wheel, or by two fingers.
    public IObservable<Zoom> Zoomed => zoomed;

    public void Press(int finger, Vector2 pixels) => acts.Enqueue(new Act(Kind.Press, finger, pixels));
    public void Move(int finger, Vector2 pixels) => acts.Enqueue(new Act(Kind.Move, finger, pixels));
    public void Release(int finger) => acts.Enqueue(new Act(Kind.Release, finger, default));

    /// Turns the wheel by that many notches, away from the player if above 0.
    public void Scroll(float notches) => acts.Enqueue(new Act(Kind.Scroll, 0, new Vector2(0, notches)));

    internal void Step()
    {
        while (acts.TryDequeue(out var act))
        {
            try { Tell(act); }
            catch (Exception error) { Host.Current.Log.Exception(error); }
        }
    }

    private void Tell(Act act)
    {
        if (act.Finger == 0 && act.Kind is Kind.Press or Kind.Move) Mouse = act.Position;
    }

    private enum Kind { Press, Move, Release, Scroll }

    private readonly record struct Act(Kind Kind, int Finger, Vector2 Position);
}
