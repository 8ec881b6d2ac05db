using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;

namespace Skirmish.Engine.Input;

/// <summary>
/// Lets the keyboard press every control that the pointer could press. Arrow keys and Tab move the focus; Enter and space press
/// the focused control, or the default one. The focus is hidden while the mouse is in use.
/// </summary>
public sealed class KeyboardFocus
{
    /// <summary>Per second, towards the focused row of a list.</summary>
    private const float ScrollRate = 18;

    private readonly Pointers pointers;

    /// <summary>The controls that lost the focus because a dialog covered them, with their centres in pixels.</summary>
    private readonly List<(InteractiveControl Control, Vector2 Position)> covered = [];

    /// <summary>The centre of the last focused control, in pixels. Null once the mouse has been used.</summary>
    private Vector2? lastPosition;

    internal KeyboardFocus(Pointers pointers) => this.pointers = pointers;

    /// <summary>The focused control, or null while the mouse is in use.</summary>
    public InteractiveControl? Control { get; private set; }

    /// <summary>The control that a tutorial points at. It is the default control and takes over a visible focus.</summary>
    public InteractiveControl? Suggested
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value != null && Control != null) MoveTo(value);
        }
    }

    /// <param name="control">Null hides the focus.</param>
    public void MoveTo(InteractiveControl? control)
    {
        Control = control;
        lastPosition = control == null ? null : FocusTarget.CenterOf(control);
        if (control == null) covered.Clear();
    }

    internal void Step()
    {
        if (lastPosition != null) Follow(new FocusTargets(pointers));
    }

    internal void OnKeyPressed(Key key, bool isRepeat)
    {
        var keys = Host.Current.Keys;
        if (keys.IsHeld(Key.Alt) || keys.IsHeld(Key.Control)) return;
        if (TextField.Edited is { } field)
        {
            if (key != Key.Tab) return;
            field.EndEditing();
            MoveTo(field);
        }
        switch (key)
        {
            case Key.Tab: MoveInOrder(keys.IsHeld(Key.Shift) ? -1 : 1); break;
            case Key.Left: Move(-Vector2.UnitX); break;
            case Key.Right: Move(Vector2.UnitX); break;
            case Key.Up: Move(-Vector2.UnitY); break;
            case Key.Down: Move(Vector2.UnitY); break;
            case var _ when isRepeat: break;
            case Key.Enter when Control != null: Press(Control); break;
            case var _ when FindByShortcut(key) is { } control: Press(control); break;
            case Key.Enter or Key.Space: PressFocusedOrDefault(); break;
        }
    }

    /// <summary>Returns false if there is no edited text field or open dropdown that Escape could close.</summary>
    internal static bool TryLeaveInput()
    {
        if (TextField.Edited is { } field) field.EndEditing();
        else if (Host.Current.Scenes.FindAll<Dropdown>().FirstOrDefault(dropdown => dropdown.IsOpen) is { } open) open.Close();
        else return false;
        return true;
    }

    private void Follow(FocusTargets search)
    {
        if (Control is { } lost && !CanFocus(lost, search))
        {
            covered.Add((lost, lastPosition!.Value));
            Control = null;
        }
        if (Control == null) Restore(search);
        if (Control == null) return;
        ScrollIntoView(Control, 1 - MathF.Exp(-ScrollRate * RealTime.Delta));
        lastPosition = FocusTarget.CenterOf(Control);
    }

    /// <summary>Returns the focus to the control that opened a dialog, or to its place if the screen has replaced it.</summary>
    private void Restore(FocusTargets search)
    {
        if (Suggested is { } suggested && CanFocus(suggested, search)) Control = suggested;
        for (var i = covered.Count - 1; i >= 0 && Control == null; i--)
        {
            var (control, position) = covered[i];
            if (CanFocus(control, search)) Control = control;
            else if (IsActive(control)) continue;
            else lastPosition = position;
            covered.RemoveAt(i);
        }
    }

    private static bool CanFocus(InteractiveControl control, FocusTargets search) =>
        IsActive(control) && search.CanReach(control);

    private static bool IsActive(InteractiveControl control) => control.IsAlive() && control.IsActive;

    private void MoveInOrder(int direction)
    {
        var targets = new FocusTargets(pointers).Find();
        var index = targets.FindIndex(target => target.Control == Control);
        if (index < 0) MoveToStart(targets);
        else MoveTo(targets[(index + direction + targets.Count) % targets.Count].Control);
    }

    private void Move(Vector2 direction)
    {
        if (Control?.HandleArrowKey(direction) == true) return;
        var targets = new FocusTargets(pointers).Find();
        if (targets.Find(target => target.Control == Control) is not { } current) MoveToStart(targets);
        else if (current.FindNext(targets, direction) is { } next) MoveTo(next.Control);
        else if (direction.Y != 0) Scroll(current.Control, -direction.Y);
    }

    private void MoveToStart(List<FocusTarget> targets)
    {
        if (targets.Count == 0) Scroll(null, -1);
        else MoveTo(FocusTargets.FindStart(targets, lastPosition).Control);
    }

    private void PressFocusedOrDefault()
    {
        if (Control != null)
        {
            Press(Control);
            return;
        }
        var search = new FocusTargets(pointers);
        var targets = search.Find();
        var allowed = targets.FindAll(target => !target.RequiresFocus);
        if (FocusTargets.FindDefault(targets) is { } target) Press(target.Control);
        else if (search.Backdrop != null) Press(search.Backdrop);
        else if (allowed is [var only]) Press(only.Control);
        else if (allowed.Count > 0) MoveToStart(allowed);
        // Some animations and hints end on a click anywhere.
        else if (targets.Count == 0) pointers.Click(Host.Current.Canvases.WindowSize / 2);
    }

    private void Press(InteractiveControl control)
    {
        ScrollIntoView(control, 1);
        if (control is IClickHandler && pointers.FindClickPoint(control) is { } point) pointers.Click(point);
    }

    private InteractiveControl? FindByShortcut(Key key) => Host.Current.Scenes.FindAll<InteractiveControl>()
        .LastOrDefault(control => control.ShortcutKey == key && pointers.FindClickPoint(control) != null);

    private void Scroll(InteractiveControl? control, float notches)
    {
        var list = control?.Object.FindInParents<ScrollView>()
            ?? Host.Current.Scenes.FindAll<ScrollView>().LastOrDefault(new FocusTargets(pointers).CanReach);
        (list as IScrollHandler)?.OnScroll(notches);
    }

    /// <param name="fraction">The part of the distance to scroll now; 1 is all of it.</param>
    private static void ScrollIntoView(Control control, float fraction)
    {
        for (var parent = control.Object.Parent; parent != null; parent = parent.Parent)
            if (parent.GetComponent<ScrollView>() is { } list) list.ScrollTo(control.Transform, fraction);
    }
}
