using System.Reactive;

namespace Skirmish.Engine.Input;

/// The keyboard. A window or a script tells what happens to it; the game hears of it at the next frame's beginning.
public sealed class Keys
{
    private readonly Queue<Stroke> strokes = new();
    private readonly HashSet<Key> held = [];
    private readonly FrameStream<Key> pressed = new();
    private readonly FrameStream<string> typed = new();
    private readonly FrameStream<Unit> back = new();

    /// Every key as it goes down, and again and again while it repeats.
    public IObservable<Key> Pressed => pressed;

    public IObservable<string> Typed => typed;

    /// <summary>Escape, once per press. While a finger is down, Escape cancels that gesture instead.</summary>
    public IObservable<Unit> Back => back;

    public bool IsHeld(Key key) => held.Contains(key);

    public void Press(Key key) => strokes.Enqueue(new Stroke(key, true));
    public void Release(Key key) => strokes.Enqueue(new Stroke(key, false));
    public void Type(string text) => strokes.Enqueue(new Stroke(default, true, text));

    internal void Step()
    {
        while (strokes.TryDequeue(out var stroke))
        {
            try { Tell(stroke); }
            catch (Exception error) { Host.Current.Log.Exception(error); }
        }
    }

    private void Tell(Stroke stroke)
    {
        if (stroke.Text != null) typed.Publish(stroke.Text);
        else if (!stroke.IsDown) held.Remove(stroke.Key);
        else
        {
            var isRepeat = !held.Add(stroke.Key);
            pressed.Publish(stroke.Key);
            if (stroke.Key == Key.Escape && !isRepeat) OnEscape(Host.Current.Pointers);
        }
    }

    private void OnEscape(Pointers pointers)
    {
        if (pointers.Fingers.Count > 0) pointers.CancelFingers();
        else back.Publish(Unit.Default);
    }

    private readonly record struct Stroke(Key Key, bool IsDown, string? Text = null);
}
