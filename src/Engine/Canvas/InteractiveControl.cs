using System.Reactive.Subjects;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// A control that does something when it is touched. It sinks under the finger, unless it says otherwise.
public abstract class InteractiveControl : Control, IPressed, IReleased, IHovered
{
    private const float SecondsDown = 0.04f, SecondsUp = 0.12f;
    private const float SunkScale = 0.95f, SunkDistance = 6;

    private readonly Subject<Finger> released = new();
    private double changedAt = double.NegativeInfinity;

    protected InteractiveControl() => ReceivesPointer = true;

    public bool IsInteractable { get; set; } = true;

    public bool Sinks { get; init; } = true;

    public bool IsPressed { get; private set; }

    /// <summary>Fires at the end of every press, even while the control is not interactable.</summary>
    public IObservable<Finger> PointerReleased => released;

    public bool IsHovered => IsRunning && Host.Current.Pointers.Hovered == Object;

    /// <summary>Add a <see cref="ControlStateWatcher"/> to react to changes.</summary>
    public ControlState State =>
        !IsUsable ? ControlState.Disabled
        : IsPressed ? ControlState.Pressed
        : IsHovered ? ControlState.Hovered
        : ControlState.Normal;

    /// <summary>The mouse cursor over this control while it is usable.</summary>
    protected internal virtual CursorShape Cursor => CursorShape.Hand;

    /// Switched on, interactable itself, and so is every group around it.
    public bool IsUsable
    {
        get
        {
            if (!IsInteractable || !IsActive) return false;
            for (var above = Object; above != null; above = above.Parent)
                if (above.Get<ControlGroup>() is { IsEnabled: true, IsInteractable: false }) return false;
            return true;
        }
    }

    /// How deep it has sunk, 0 to 1.
    internal float Depth
    {
        get
        {
            if (!Sinks) return 0;
            var seconds = (float)(RealTime.Now - changedAt);
            return IsPressed ? Math.Min((seconds + 1 / 60f) / SecondsDown, 1) : Math.Max(1 - seconds / SecondsUp, 0);
        }
    }

    public virtual void Pressed(Finger finger)
    {
        if (IsUsable) SetPressed(true);
    }

    public virtual void Released(Finger finger)
    {
        SetPressed(false);
        released.OnNext(finger);
    }

    public virtual void Hovered(bool isOver) { }

    protected override void Disabled() => SetPressed(false);

    /// What sinking does to its picture, on top of the way to pixels.
    internal Matrix3x2 Sunk(Matrix3x2 toPixels)
    {
        var place = Transform.OnPlane * toPixels;
        if (!Matrix3x2.Invert(place, out var back)) return Matrix3x2.Identity;
        var sinking = Matrix3x2.CreateScale(1 + (SunkScale - 1) * Depth, Transform.Rect.Center)
            * Matrix3x2.CreateTranslation(0, -SunkDistance * Depth);
        return back * sinking * place;
    }

    private void SetPressed(bool isPressed)
    {
        if (IsPressed == isPressed) return;
        IsPressed = isPressed;
        changedAt = RealTime.Now;
    }
}
