using Skirmish.Engine.Canvas.Controls;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// <summary>Dispatches pointer and wheel events to the handlers on controls.</summary>
internal sealed class PointerRouter(CanvasList canvases)
{
    private const double DoubleClickSeconds = 0.4;
    private const float DoubleClickRadius = 30, RestRadius = 15;

    private readonly List<Component> handlers = [];
    private (SceneObject? Target, Vector2 Position, double Time) lastClick = (null, default, double.NegativeInfinity);

    /// <summary>The pointer has stayed within <see cref="RestRadius"/> of this position since this time.</summary>
    private (Vector2 Position, double Since) rest = (default, double.NegativeInfinity);

    /// <summary>The hit object, or the nearest one above it that reacts to the mouse.</summary>
    public SceneObject? Hovered { get; private set; }

    public SceneObject? UnderMouse { get; private set; }

    public void Press(Finger finger)
    {
        if (finger.Id != Pointers.KeyboardFinger) UpdateRest(finger.Position);
        finger.HitObject = canvases.HitTestAt(finger.Position);
        finger.IsOverUi = finger.HitObject != null;
        if (MustIgnore(finger)) finger.HitObject = null;
        finger.PressTarget = FindTarget<IPressHandler>(finger.HitObject) ?? FindTarget<IReleaseHandler>(finger.HitObject);
        finger.ClickTarget = FindTarget<IClickHandler>(finger.HitObject);
        Dispatch<IDragHandler, Finger>(FindTarget<IDragHandler>(finger.HitObject), finger,
            static (handler, finger) => handler.OnPotentialDrag(finger));
        Dispatch<IPressHandler, Finger>(finger.PressTarget, finger, static (handler, finger) => handler.OnPress(finger));
    }

    public void Move(Finger finger)
    {
        if (finger is { IsDrag: true, HitObject: not null }) BeginDrag(finger);
        Dispatch<IDragHandler, Finger>(finger.DragTarget, finger, static (handler, finger) => handler.OnDrag(finger));
    }

    public void Release(Finger finger)
    {
        ReleasePressedObject(finger);
        if (finger is { ClickTarget: { } target, IsCancelled: false }
            && FindTarget<IClickHandler>(canvases.HitTestAt(finger.Position)) == target)
        {
            lastClick = (target, finger.Position, RealTime.Now);
            if (finger.Id != Pointers.KeyboardFinger && target.GetComponent<InteractiveControl>() is { } control)
                Host.Current.KeyboardFocus.OnMouseClick(control);
            Dispatch<IClickHandler, Finger>(finger.ClickTarget, finger, static (handler, finger) => handler.OnClick(finger));
        }
        Dispatch<IDragHandler, Finger>(finger.DragTarget, finger, static (handler, finger) => handler.OnDragEnd(finger));
    }

    /// <summary>Updates the hovered object; null means that the mouse is outside the window.</summary>
    public void Hover(Vector2? mouse)
    {
        if (mouse is { } position) UpdateRest(position);
        UnderMouse = mouse is { } pixels ? canvases.HitTestAt(pixels) : null;
        var target = FindTarget<IHoverHandler>(UnderMouse);
        if (target == Hovered) return;
        var previous = Hovered;
        Hovered = target;
        Dispatch<IHoverHandler, bool>(previous, false, static (handler, isOver) => handler.OnHover(isOver));
        Dispatch<IHoverHandler, bool>(target, true, static (handler, isOver) => handler.OnHover(isOver));
    }

    /// <summary>Returns true if the pointer is over a control, so that the world must ignore the event.</summary>
    public bool Scroll(Vector2 pixels, float notches)
    {
        var hit = canvases.HitTestAt(pixels);
        Dispatch<IScrollHandler, float>(FindTarget<IScrollHandler>(hit), notches,
            static (handler, notches) => handler.OnScroll(notches));
        return hit != null;
    }

    /// <summary>Whether a click on the pixel would reach the control rather than one inside or in front of it.</summary>
    public bool IsHit(Control control, Vector2 pixels)
    {
        var hit = canvases.HitTestAt(pixels);
        return control is InteractiveControl
            ? FindTarget<InteractiveControl>(hit) == control.Object
            : hit != null && (hit == control.Object || hit.IsDescendantOf(control.Object));
    }

    // A popup that opens by itself must not turn a click on what was there before into a purchase or an ad.
    private bool MustIgnore(Finger finger) =>
        FindTarget<InteractiveControl>(finger.HitObject)?.GetComponent<InteractiveControl>() is { } control
        && (IsUnintendedDoubleClick(control, finger) || control.IsNewPrice || IsPriceUnderRestingPointer(control, finger));

    // However long the player goes on clicking in the same place.
    private bool IsPriceUnderRestingPointer(InteractiveControl control, Finger finger) =>
        control.RequiresFocus && finger.Id != Pointers.KeyboardFinger && control.AppearedAt >= rest.Since;

    // The second click of a double click must not press a button of the screen that the first one has opened or uncovered. It must
    // not pay either: the first one may have used up what was free.
    private bool IsUnintendedDoubleClick(InteractiveControl control, Finger finger) =>
        RealTime.Now - lastClick.Time < DoubleClickSeconds
        && (finger.Id == Pointers.KeyboardFinger
            || Vector2.Distance(finger.Position, lastClick.Position) < DoubleClickRadius * canvases.PixelsPerUnit)
        && (control.AppearedAt >= lastClick.Time || lastClick.Target is not { IsDestroyed: false, IsActive: true }
            || (control.RequiresFocus && control.Object == lastClick.Target));

    private void UpdateRest(Vector2 position)
    {
        if (Vector2.Distance(position, rest.Position) > RestRadius * canvases.PixelsPerUnit) rest = (position, RealTime.Now);
    }

    // A drag handled by another object releases the pressed control and cancels its click.
    private void BeginDrag(Finger finger)
    {
        var nearest = FindTarget<IDragHandler>(finger.HitObject);
        finger.HitObject = null;
        if (nearest == null) return;
        var receiver = nearest;
        while (receiver != null && !TakesDrag(receiver, finger)) receiver = FindTarget<IDragHandler>(receiver.Parent);
        finger.DragTarget = receiver ?? nearest;
        if (finger.DragTarget != finger.ClickTarget)
        {
            finger.ClickTarget = null;
            ReleasePressedObject(finger);
        }
        Dispatch<IDragHandler, Finger>(finger.DragTarget, finger, static (handler, finger) => handler.OnDragBegin(finger));
    }

    private static bool TakesDrag(SceneObject target, Finger finger)
    {
        foreach (var component in target.ComponentList)
            if (component is IDragHandler handler && component.IsRunning && handler.AcceptsDrag(finger)) return true;
        return false;
    }

    private void ReleasePressedObject(Finger finger)
    {
        var pressed = finger.PressTarget;
        finger.PressTarget = null;
        Dispatch<IReleaseHandler, Finger>(pressed, finger, static (handler, finger) => handler.OnRelease(finger));
    }

    private static SceneObject? FindTarget<T>(SceneObject? start) where T : class
    {
        for (var current = start; current != null; current = current.Parent)
            foreach (var component in current.ComponentList)
                if (component is T && component.IsRunning) return current;
        return null;
    }

    /// <summary>Calls every handler on the object. An exception is logged and does not stop the other handlers.</summary>
    private void Dispatch<T, TArgument>(SceneObject? target, TArgument argument, Action<T, TArgument> invoke) where T : class
    {
        if (target == null) return;
        handlers.AddRange(target.ComponentList);
        foreach (var component in handlers)
        {
            if (component is not T handler || !component.IsRunning) continue;
            try { invoke(handler, argument); }
            catch (Exception error) { Host.Current.Log.Exception(error, target.Path); }
        }
        handlers.Clear();
    }
}
