/*
 * Collects a frame's mouse and keyboard events in Poll and passes them to the pointers and keys in
 * Dispatch, which must follow it in the same frame. Mouse buttons come first from the recorded
 * history, at the position of each event, and then from raylib's current state, which covers what
 * the history lacks. Both go through SetButtonState, which forwards only changes. Key presses come
 * from raylib's queue, while repeats and releases are queried for each mapped key.
 */
using Raylib_cs;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Device;

/// <summary>Forwards the window's mouse and keyboard events to the input system. Touch input arrives as mouse events.</summary>
internal sealed class WindowInput : IDisposable
{
    /// <summary>
    /// Several physical keys can share one target, and on macOS the left Command key acts as
    /// Control. Presses of keys that are not listed are dropped, although the text they type still
    /// arrives. Listing the same raylib key twice would make ToDictionary throw when the class is
    /// first used.
    /// </summary>
    private static readonly Dictionary<KeyboardKey, Key> keyMap = new (KeyboardKey From, Key To)[]
    {
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Space, Key.Space), (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Insert, Key.Insert),
        (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
        (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown),
        (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift),
        (OperatingSystem.IsMacOS() ? KeyboardKey.LeftSuper : KeyboardKey.LeftControl, Key.Control),
        (KeyboardKey.RightControl, Key.Control), (KeyboardKey.LeftAlt, Key.Alt),
    }.Concat(KeyRange(KeyboardKey.A, Key.A, 26)).Concat(KeyRange(KeyboardKey.Zero, Key.Digit0, 10))
        .Concat(KeyRange(KeyboardKey.F1, Key.F1, 12))
        .ToDictionary(pair => pair.From, pair => pair.To);

    private readonly MouseHistory history = new();
    private readonly List<Key> releasedModifiers = [];
    private Vector2 mouse;
    private bool isDown, wasInWindow, hadFocus;
    private CursorShape cursor;

    public void Poll()
    {
        history.StartFrame();
        // Read before polling, so that SetButtonState can tell a focus lost in this frame from one
        // that was already missing.
        hadFocus = Raylib.IsWindowFocused();
        Raylib.PollInputEvents();
    }

    public void Dispatch(Pointers pointers, Keys keyboard)
    {
        // macOS reports the mouse position in points, not pixels.
        var position = Raylib.GetMousePosition() * (OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One);
        var notches = 0f;
        // A click that starts and ends within one frame is replayed here as down, then up. The
        // button state at the end of the frame would not show it.
        foreach (var (kind, eventPosition, eventNotches) in history.Events)
        {
            notches += eventNotches;
            if (kind == MouseEventKind.RightDown) pointers.RightClick(eventPosition);
            else if (kind != MouseEventKind.Wheel) SetButtonState(pointers, kind == MouseEventKind.LeftDown, eventPosition);
        }
        // Used only if the history has no right click, so that one click is not reported twice.
        if (Raylib.IsMouseButtonPressed(MouseButton.Right)
            && !history.Events.Exists(entry => entry.Kind == MouseEventKind.RightDown))
            pointers.RightClick(position);
        if (position != mouse) pointers.Move(0, mouse = position);
        // Does nothing if the events above already led to this state.
        SetButtonState(pointers, Raylib.IsMouseButtonDown(MouseButton.Left), position);
        if (notches == 0) notches = Raylib.GetMouseWheelMove();
        if (notches != 0) pointers.Scroll(notches);
        UpdateCursor(pointers);

        while (Raylib.GetKeyPressed() is > 0 and var pressed)
        {
            if (!keyMap.TryGetValue((KeyboardKey)pressed, out var key)) continue;
            keyboard.Press(key);
            // Pressed and released within one frame, which IsKeyReleased does not report.
            if (Raylib.IsKeyDown((KeyboardKey)pressed)) continue;
            // Shift and A tapped within one frame arrive as Shift down, A down, A up, Shift up, so
            // Shift is still held when A is pressed.
            if (key is Key.Shift or Key.Control or Key.Alt) releasedModifiers.Add(key);
            else keyboard.Release(key);
        }
        // After the keys that were pressed together with them.
        releasedModifiers.ForEach(keyboard.Release);
        releasedModifiers.Clear();
        foreach (var (from, to) in keyMap)
        {
            if (Raylib.IsKeyPressedRepeat(from)) keyboard.Press(to);
            if (Raylib.IsKeyReleased(from)) keyboard.Release(to);
        }
        while (Raylib.GetCharPressed() is > 0 and var codePoint) keyboard.Type(char.ConvertFromUtf32(codePoint));
    }

    public void Dispose() => history.Dispose();

    private void UpdateCursor(Pointers pointers)
    {
        bool isInWindow = Raylib.IsCursorOnScreen();
        // Reported once, in the frame in which the cursor leaves.
        if (wasInWindow && !isInWindow) pointers.LeaveWindow();
        wasInWindow = isInWindow;
        if (cursor == pointers.Cursor) return;
        cursor = pointers.Cursor;
        Raylib.SetMouseCursor(cursor switch
        {
            CursorShape.Hand => MouseCursor.PointingHand,
            CursorShape.Text => MouseCursor.IBeam,
            _ => MouseCursor.Default,
        });
    }

    private void SetButtonState(Pointers pointers, bool down, Vector2 position)
    {
        if (isDown == down) return;
        isDown = down;
        // Release takes no position, so the pointer must first move to where the event happened.
        if (position != mouse) pointers.Move(0, mouse = position);
        // If the focus was lost in this frame, the click came first.
        if (isDown && !hadFocus && !Raylib.IsWindowFocused()) Focus();
        if (isDown) pointers.Press(0, position);
        else pointers.Release(0);
    }

    // Without a window manager, a click does not focus the window.
    private static void Focus()
    {
        Raylib.SetWindowFocused();
        // The window system sends no event if the window already has the focus.
        Raylib.ClearWindowState(ConfigFlags.UnfocusedWindow);
    }

    /// <summary>
    /// Relies on consecutive values in both enums: with a count of 10, the last pair is Zero + 9
    /// and Digit0 + 9.
    /// </summary>
    private static IEnumerable<(KeyboardKey From, Key To)> KeyRange(KeyboardKey from, Key to, int count) =>
        Enumerable.Range(0, count).Select(i => (from + i, to + i));
}
