using System.Reactive;

namespace Skirmish.Engine.Input;

/// <summary>Keyboard input. The window or a test queues events, which are published at the start of the next frame.</summary>
public sealed class Keys
{
    private readonly Queue<KeyEvent> queue = new();
    private readonly HashSet<Key> held = [];
    private readonly IsolatedSubject<Key> pressed = new();
    private readonly IsolatedSubject<string> typed = new();
    private readonly IsolatedSubject<Unit> back = new();

    /// <summary>Emits on key down and on every auto-repeat.</summary>
    public IObservable<Key> Pressed => pressed;

    public IObservable<string> Typed => typed;

    /// <summary>
    /// Escape, once per press. While a finger is down, Escape cancels that gesture instead; it also ends a text input and closes
    /// a dropdown first.
    /// </summary>
    public IObservable<Unit> Back => back;

    public bool IsHeld(Key key) => held.Contains(key);

    public void Press(Key key) => queue.Enqueue(new KeyEvent(key, true));
    public void Release(Key key) => queue.Enqueue(new KeyEvent(key, false));
    public void Type(string text) => queue.Enqueue(new KeyEvent(default, true, text));

    internal void Step()
    {
        while (queue.TryDequeue(out var keyEvent))
        {
            try { Publish(keyEvent); }
            catch (Exception error) { Host.Current.Log.Exception(error); }
        }
    }

    private void Publish(KeyEvent keyEvent)
    {
        if (keyEvent.Text != null) typed.Publish(keyEvent.Text);
        else if (!keyEvent.IsDown) held.Remove(keyEvent.Key);
        else
        {
            var host = Host.Current;
            var isRepeat = !held.Add(keyEvent.Key);
            if (!isRepeat && (keyEvent.Key == Key.F11 || keyEvent.Key == Key.Enter && IsHeld(Key.Alt)))
                host.Display.IsFullScreen.Value = !host.Display.IsFullScreen.Value;
            // Before the publication, so that the Enter which ends a text input presses no button.
            host.KeyboardFocus.OnKeyPressed(keyEvent.Key, isRepeat);
            pressed.Publish(keyEvent.Key);
            if (keyEvent.Key == Key.Escape && !isRepeat) OnEscape(host.Pointers);
        }
    }

    private void OnEscape(Pointers pointers)
    {
        if (pointers.Fingers.Count > 0) pointers.CancelFingers();
        else if (!KeyboardFocus.TryLeaveInput()) back.Publish(Unit.Default);
    }

    private readonly record struct KeyEvent(Key Key, bool IsDown, string? Text = null);
}
