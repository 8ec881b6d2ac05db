using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// <summary>Dispatches pointer and wheel events to the handlers on controls.</summary>
internal sealed class PointerRouter(CanvasList canvases, PointerGate gate)
{
    private readonly List<Component> handlers = [];

    public SceneObject? Hovered { get; private set; }

    public void Press(Finger finger)
    {
        finger.Hit = Hit(finger.Position, out var access);
        finger.IsOverInterface = finger.Hit != null || access == PointerAccess.Blocked;
        finger.IsClickOnly = access == PointerAccess.ClickOnly;
        finger.PressedOn = FindTarget<IPressed>(finger.Hit) ?? FindTarget<IReleased>(finger.Hit);
        finger.ClickedOn = FindTarget<IClicked>(finger.Hit);
        Dispatch<IDragged, Finger>(FindTarget<IDragged>(finger.Hit), finger, static (handler, finger) => handler.Touched(finger));
        Dispatch<IPressed, Finger>(finger.PressedOn, finger, static (handler, finger) => handler.Pressed(finger));
    }

    public void Move(Finger finger)
    {
        if (finger is { HasMoved: true, IsClickOnly: false, Hit: not null }) BeginDrag(finger);
        Dispatch<IDragged, Finger>(finger.DraggedOn, finger, static (handler, finger) => handler.Dragged(finger));
    }

    public void Release(Finger finger)
    {
        ReleasePressedObject(finger);
        if (finger is { ClickedOn: { } target, IsCancelled: false }
            && FindTarget<IClicked>(Hit(finger.Position, out _)) == target)
            Dispatch<IClicked, Finger>(finger.ClickedOn, finger, static (handler, finger) => handler.Clicked(finger));
        Dispatch<IDragged, Finger>(finger.DraggedOn, finger, static (handler, finger) => handler.DragEnded(finger));
    }

    /// <summary>Updates the hovered object; null means that the mouse is outside the window.</summary>
    public void Hover(Vector2? mouse)
    {
        var target = mouse is { } pixels ? FindTarget<IHovered>(Hit(pixels, out _)) : null;
        if (target == Hovered) return;
        var previous = Hovered;
        Hovered = target;
        Dispatch<IHovered, bool>(previous, false, static (handler, isOver) => handler.Hovered(isOver));
        Dispatch<IHovered, bool>(target, true, static (handler, isOver) => handler.Hovered(isOver));
    }

    /// <summary>Returns true if the UI or the gate consumed the event, so that the world must ignore it.</summary>
    public bool Scroll(Vector2 pixels, float notches)
    {
        var hit = Hit(pixels, out var access);
        if (access != PointerAccess.Full) return true;
        Dispatch<IScrolled, float>(FindTarget<IScrolled>(hit), notches, static (handler, notches) => handler.Scrolled(notches));
        return hit != null;
    }

    // A drag handled by another object releases the pressed control and cancels its click.
    private void BeginDrag(Finger finger)
    {
        var nearest = FindTarget<IDragged>(finger.Hit);
        finger.Hit = null;
        if (nearest == null) return;
        var receiver = nearest;
        while (receiver != null && !TakesDrag(receiver, finger)) receiver = FindTarget<IDragged>(receiver.Parent);
        finger.DraggedOn = receiver ?? nearest;
        if (finger.DraggedOn != finger.ClickedOn)
        {
            finger.ClickedOn = null;
            ReleasePressedObject(finger);
        }
        Dispatch<IDragged, Finger>(finger.DraggedOn, finger, static (handler, finger) => handler.DragBegan(finger));
    }

    private static bool TakesDrag(SceneObject target, Finger finger)
    {
        foreach (var component in target.ComponentList)
            if (component is IDragged handler && component.IsRunning && handler.TakesDrag(finger)) return true;
        return false;
    }

    private void ReleasePressedObject(Finger finger)
    {
        var pressed = finger.PressedOn;
        finger.PressedOn = null;
        Dispatch<IReleased, Finger>(pressed, finger, static (handler, finger) => handler.Released(finger));
    }

    private SceneObject? Hit(Vector2 pixels, out PointerAccess access)
    {
        var (hit, layer) = canvases.HitWithLayer(pixels);
        access = gate.AccessAt(pixels, layer);
        return access == PointerAccess.Blocked ? null : hit;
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
