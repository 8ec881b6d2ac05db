using Raylib_cs;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Device;

/// Hands on what mouse and keyboard did in the window. Touch screens arrive as the mouse.
internal sealed class WindowInput
{
    private static readonly Dictionary<KeyboardKey, Key> keys = new (KeyboardKey From, Key To)[]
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
    }.Concat(Row(KeyboardKey.A, Key.A, 26)).Concat(Row(KeyboardKey.Zero, Key.Digit0, 10)).Concat(Row(KeyboardKey.F1, Key.F1, 12))
        .ToDictionary(pair => pair.From, pair => pair.To);

    private readonly List<(MouseButton Button, bool IsDown, Vector2 Position)> history = [];
    private Vector2 mouse;
    private bool isDown, wasInWindow;
    private CursorShape cursor;

    /// Takes in what has happened since the last frame.
    public void Poll()
    {
        ButtonHistory.Read(history);
        Raylib.PollInputEvents();
    }

    public void Feed(Pointers pointers, Keys board)
    {
        // The mouse comes in the window's own measure, which some screens divide into finer pixels.
        var position = Raylib.GetMousePosition() * (OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One);
        foreach (var (button, wasDown, place) in history)
        {
            if (button == MouseButton.Left) Turn(pointers, wasDown, place);
            else if (wasDown) pointers.Cancel();
        }
        if (Raylib.IsMouseButtonPressed(MouseButton.Right)) pointers.Cancel();
        if (position != mouse) pointers.Move(0, mouse = position);
        Turn(pointers, Raylib.IsMouseButtonDown(MouseButton.Left), position);
        var notches = Raylib.GetMouseWheelMove();
        if (notches != 0) pointers.Scroll(notches);
        UpdateCursor(pointers);

        while (Raylib.GetKeyPressed() is > 0 and var pressed)
        {
            if (!keys.TryGetValue((KeyboardKey)pressed, out var key)) continue;
            board.Press(key);
            // Let go within the same frame, which nothing below would notice.
            if (!Raylib.IsKeyDown((KeyboardKey)pressed)) board.Release(key);
        }
        foreach (var (from, to) in keys)
        {
            if (Raylib.IsKeyPressedRepeat(from)) board.Press(to);
            if (Raylib.IsKeyReleased(from)) board.Release(to);
        }
        while (Raylib.GetCharPressed() is > 0 and var letter) board.Type(char.ConvertFromUtf32(letter));
    }

    private void UpdateCursor(Pointers pointers)
    {
        bool isInWindow = Raylib.IsCursorOnScreen();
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

    private void Turn(Pointers pointers, bool goesDown, Vector2 position)
    {
        if (isDown == goesDown) return;
        isDown = goesDown;
        if (position != mouse) pointers.Move(0, mouse = position);
        if (isDown) pointers.Press(0, position);
        else pointers.Release(0);
    }

    private static IEnumerable<(KeyboardKey From, Key To)> Row(KeyboardKey from, Key to, int count) =>
        Enumerable.Range(0, count).Select(i => (from + i, to + i));
}
