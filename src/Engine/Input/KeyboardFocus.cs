using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;

namespace Skirmish.Engine.Input;

/// <summary>
/// Lets the keyboard press every control that the pointer could press. Arrow keys and Tab move the focus; Enter and space press
/// the focused control, or the default one. From the first of these keys until the mouse is used, each screen has a visible
/// focus.
/// </summary>
public sealed class KeyboardFocus
{
    /// <summary>Per second, towards the focused row of a list.</summary>
    private const float ScrollRate = 18;

    private const double SearchSeconds = 0.1;

    /// <summary>Longer than a button ignores the second click of a double click.</summary>
    private const double MaxDisabledSeconds = 0.6;

    private readonly Pointers pointers;
    private readonly FocusHistory history = new();
    private double searchedAt, usableAt, keyPressedAt = double.NegativeInfinity, keysStartedAt;

    internal KeyboardFocus(Pointers pointers) => this.pointers = pointers;

    /// <summary>The focused control, or null while the mouse is in use or the screen has none.</summary>
    public InteractiveControl? Control { get; private set; }

    /// <summary>False from the first use of the mouse until the next key.</summary>
    public bool IsInUse { get; private set; }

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
        IsInUse = control != null;
        usableAt = RealTime.Now;
        if (control == null) history.Clear();
        else history.Choose(control);
    }

    /// <summary>The focus starts at the default control of the screen that opens next, even if the player returns there.</summary>
    public void StartAtDefault() => history.ForgetOtherScreens();

    internal void OnMouseUsed()
    {
        if (IsInUse) MoveTo(null);
    }

    /// <summary>If the click opens a dialog, the focus can return to the clicked control.</summary>
    internal void OnMouseClick(InteractiveControl control) => history.AddClicked(control);

    internal void Step()
    {
        if (!IsInUse) return;
        var search = new FocusTargets(pointers);
        if (Control != null && !CanFocus(Control, search)) (Control, searchedAt) = (null, double.NegativeInfinity);
        if (Control is { CanHaveFocusNow: true }) usableAt = RealTime.Now;
        if (RealTime.Now - searchedAt >= SearchSeconds && !IsSettled) Place(search);
        if (Control == null || Control != history.Chosen) return;
        ScrollIntoView(Control, 1 - MathF.Exp(-ScrollRate * RealTime.Delta));
        history.UpdatePosition();
    }

    internal void OnKeyPressed(Key key, bool isRepeat)
    {
        var keys = Host.Current.Keys;
        if (keys.IsHeld(Key.Alt) || keys.IsHeld(Key.Control)) return;
        if (!IsPressingKeys) keysStartedAt = RealTime.Now;
        keyPressedAt = RealTime.Now;
        var isEditing = TextField.Edited != null;
        if (TextField.Edited is { } field)
        {
            if (key != Key.Tab) return;
            field.EndEditing();
            MoveTo(field);
        }
        switch (key)
        {
            case Key.Tab:
                MoveInOrder(keys.IsHeld(Key.Shift) ? -1 : 1);
                // The player fills in a form.
                if (isEditing && Control is TextField next) next.Focus();
                break;
            case Key.Left: Move(-Vector2.UnitX); break;
            case Key.Right: Move(Vector2.UnitX); break;
            case Key.Up: Move(-Vector2.UnitY); break;
            case Key.Down: Move(Vector2.UnitY); break;
            case var _ when isRepeat: break;
            case Key.Enter when Control != null: PressFocused(Control); break;
            case var _ when FindByShortcut(key) is { } control: Press(control); break;
            case Key.Enter or Key.Space when Control != null: PressFocused(Control); break;
            case Key.Enter or Key.Space: PressDefault(); break;
        }
    }

    /// <summary>
    /// Like <see cref="InteractiveControl.IsNewPrice"/>, but as long as the player continues to press keys without a pause.
    /// </summary>
    internal bool IsNewPrice(InteractiveControl control) => control.IsNewPrice
        || (control.RequiresFocus && IsPressingKeys && control.AppearedAt >= keysStartedAt);

    /// <summary>Returns false if there is no edited text field or open dropdown that Escape could close.</summary>
    internal static bool TryLeaveInput()
    {
        if (TextField.Edited is { } field) field.EndEditing(isCancelled: true);
        else if (Host.Current.Scenes.FindAll<Dropdown>().FirstOrDefault(dropdown => dropdown.IsOpen) is { } open) open.Close();
        else return false;
        return true;
    }

    private bool IsPressingKeys => RealTime.Now - keyPressedAt < InteractiveControl.NewPriceSeconds;

    // The focus of a toolbar stays reachable when a screen opens below it.
    private bool IsSettled => Control != null && Control == history.Chosen && Control.Object.FindInParents<Toolbar>() == null
        && !IsChosenUsedUp;

    private bool IsChosenUsedUp => history.IsChosenDone || RealTime.Now - usableAt >= MaxDisabledSeconds;

    /// <summary>
    /// Returns to the control that the player last used on this screen. If there is none, the focus follows the default control,
    /// because parts of a screen can appear later.
    /// </summary>
    private void Place(FocusTargets search)
    {
        searchedAt = RealTime.Now;
        var targets = FindTargets(search);
        var reward = history.FindNextReward(targets);
        if (history.Chosen is { } chosen && CanFocus(chosen, search))
        {
            if (Control != chosen) (Control, usableAt) = (chosen, RealTime.Now);
            if (!IsChosenUsedUp || (reward == null && history.IsChosenInList)) return;
            history.ForgetChosen();
        }
        if (reward != null)
        {
            MoveTo(reward.Control);
            return;
        }
        if (ContinuesAnywhere(search, targets))
        {
            Control = null;
            return;
        }
        var start = targets.Find(target => target.Control == Suggested)
            ?? history.FindStart(targets, targets.Find(target => target.Control == Control && !target.IsInToolbar)?.Center);
        Control = start?.Control ?? Control;
    }

    /// <summary>Whether Enter continues, like a click anywhere, unless the player has moved to a control.</summary>
    private static bool ContinuesAnywhere(FocusTargets search, List<FocusTarget> targets) =>
        search.Backdrop != null && FocusTargets.FindDefault(targets) == null;

    private static bool CanFocus(InteractiveControl control, FocusTargets search) =>
        control.IsAlive() && control.IsActive && search.CanReach(control);

    private List<FocusTarget> FindTargets(FocusTargets search)
    {
        var targets = search.Find();
        history.Enter(targets);
        return targets;
    }

    private void MoveInOrder(int direction)
    {
        var search = new FocusTargets(pointers);
        var targets = FindTargets(search);
        var index = targets.FindIndex(target => target.Control == Control);
        var next = index + direction;
        if (index < 0) MoveToStart(targets);
        else if ((next < 0 || next == targets.Count) && ContinuesAnywhere(search, targets)) LeaveControl();
        else MoveTo(targets[(next + targets.Count) % targets.Count].Control);
    }

    private void Move(Vector2 direction)
    {
        if (Control?.HandleArrowKey(direction) == true) return;
        var search = new FocusTargets(pointers);
        var targets = FindTargets(search);
        // Without a visible focus, the arrow keys start at the default control, which Enter would press.
        var current = Control != null ? new FocusTarget(Control, true) : FocusTargets.FindDefault(targets);
        if (current?.FindNext(targets, direction) is { } next) MoveTo(next.Control);
        else if (Control == null) MoveToStart(targets);
        else if (ContinuesAnywhere(search, targets)) LeaveControl();
        else if (direction.Y != 0) Scroll(Control, -direction.Y);
    }

    private void LeaveControl()
    {
        Control = null;
        history.ForgetChosen();
    }

    private void MoveToStart(List<FocusTarget> targets)
    {
        IsInUse = true;
        if (targets.Count == 0) Scroll(null, -1);
        else MoveTo((history.FindStart(targets, null) ?? FocusTargets.FindStart(targets, null)).Control);
    }

    private void PressFocused(InteractiveControl control)
    {
        MoveTo(control);
        if (!IsNewPrice(control)) Press(control);
    }

    private void PressDefault()
    {
        var search = new FocusTargets(pointers);
        var targets = FindTargets(search);
        if (!IsInUse) history.ForgetPlace();
        IsInUse = true;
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
