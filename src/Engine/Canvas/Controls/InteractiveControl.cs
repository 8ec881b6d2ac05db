using System.Reactive.Subjects;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas.Controls;

/// <summary>Base of controls that react to the pointer. By default it shrinks and moves down while pressed.</summary>
public abstract class InteractiveControl : Control, IPressHandler, IReleaseHandler, IHoverHandler
{
    internal const double NewPriceSeconds = 0.4;

    private const float PressSeconds = 0.04f, ReleaseSeconds = 0.12f;
    private const float PressedScale = 0.95f, PressedOffset = 6;

    private readonly Subject<Finger> released = new();
    private double pressChangedAt = double.NegativeInfinity;

    protected InteractiveControl() => ReceivesPointer = true;

    public bool IsInteractable { get; set; } = true;

    public bool HasPressAnimation { get; init; } = true;

    /// <summary>Enter and space press the default control of a screen while no other has the focus.</summary>
    public bool IsDefault { get; set; }

    /// <summary>Closes or leaves the screen. Enter and space press it where no default control may be pressed.</summary>
    public bool IsCancel { get; set; }

    /// <summary>The selected one of several, such as an open tab. Without a default control, the focus starts here.</summary>
    public bool IsSelected { get; set; }

    /// <summary>
    /// Enter and space press the control only after the player has moved the focus to it, and the pointer only if it has moved
    /// since the control appeared. The second click of a double click is ignored. For buttons that cost money, start an ad or
    /// forfeit a reward.
    /// </summary>
    public bool RequiresFocus { get; set; }

    /// <summary>Up and down enter a row of a list here, even if the control requires the focus.</summary>
    public bool IsFirstInRow { get; set; }

    /// <summary>A key that presses the control whenever the pointer could.</summary>
    public Key? ShortcutKey { get; set; }

    /// <summary>False hides the control from the arrow keys and Tab.</summary>
    public virtual bool CanHaveFocus { get; init; } = true;

    /// <summary>Also lets the keyboard select the control while it is disabled, for one that then explains itself.</summary>
    public bool CanHaveFocusWhileDisabled { get; set; }

    public bool IsPressed { get; private set; }

    /// <summary>Fires at the end of every press, even while the control is not interactable.</summary>
    public IObservable<Finger> PointerReleased => released;

    public bool IsHovered => IsRunning && Host.Current.Pointers.Hovered == Object;

    /// <summary>Whether the keyboard has selected the control.</summary>
    public bool HasFocus => Host.Current.KeyboardFocus.Control == this;

    /// <summary>Add a <see cref="ControlStateWatcher"/> to react to changes.</summary>
    public ControlState State =>
        !IsUsable ? ControlState.Disabled
        : IsPressed ? ControlState.Pressed
        : IsHovered || HasFocus ? ControlState.Hovered
        : ControlState.Normal;

    /// <summary>The mouse cursor over this control while it is usable.</summary>
    protected internal virtual CursorShape Cursor => CursorShape.Hand;

    /// <summary>True if the control is active and interactable, and so is every <see cref="ControlGroup"/> above it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!IsInteractable || !IsActive) return false;
            for (var ancestor = Object; ancestor != null; ancestor = ancestor.Parent)
                if (ancestor.GetComponent<ControlGroup>() is { IsEnabled: true, IsInteractable: false }) return false;
            return true;
        }
    }

    /// <summary>The real time at which the control was last activated.</summary>
    internal double AppearedAt { get; private set; }

    internal bool CanHaveFocusNow => CanHaveFocus && (IsUsable || (CanHaveFocusWhileDisabled && IsActive));

    /// <summary>
    /// True for a moment after a price or ad has appeared. It ignores keys and clicks that were meant for the previous screen.
    /// </summary>
    internal bool IsNewPrice => RequiresFocus && RealTime.Now - AppearedAt < NewPriceSeconds;

    /// <summary>Progress of the press animation, from 0 (released) to 1 (fully pressed).</summary>
    internal float PressProgress
    {
        get
        {
            if (!HasPressAnimation) return 0;
            var seconds = (float)(RealTime.Now - pressChangedAt);
            return IsPressed ? Math.Min((seconds + 1 / 60f) / PressSeconds, 1) : Math.Max(1 - seconds / ReleaseSeconds, 0);
        }
    }

    internal override void SetRegistered(Host host, bool isEnabled)
    {
        base.SetRegistered(host, isEnabled);
        if (isEnabled) AppearedAt = host.Clock.RealTime;
    }

    public virtual void OnPress(Finger finger)
    {
        if (IsUsable) SetPressed(true);
    }

    public virtual void OnRelease(Finger finger)
    {
        SetPressed(false);
        released.OnNext(finger);
    }

    public virtual void OnHover(bool isOver) { }

    /// <summary>Called for the focused control. Returns false to let the key move the focus.</summary>
    /// <param name="direction">A unit vector, y down.</param>
    protected internal virtual bool HandleArrowKey(Vector2 direction) => false;

    protected override void OnDisabled() => SetPressed(false);

    /// <summary>The pixel-space transform of the press animation, to be applied after <paramref name="toPixels"/>.</summary>
    internal Matrix3x2 GetPressTransform(Matrix3x2 toPixels)
    {
        var localToPixels = Transform.LocalToCanvasPlane * toPixels;
        if (!Matrix3x2.Invert(localToPixels, out var pixelsToLocal)) return Matrix3x2.Identity;
        var press = Matrix3x2.CreateScale(1 + (PressedScale - 1) * PressProgress, Transform.Rect.Center)
            * Matrix3x2.CreateTranslation(0, -PressedOffset * PressProgress);
        return pixelsToLocal * press * localToPixels;
    }

    private void SetPressed(bool isPressed)
    {
        if (IsPressed == isPressed) return;
        IsPressed = isPressed;
        pressChangedAt = RealTime.Now;
    }
}
