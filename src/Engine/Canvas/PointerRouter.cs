using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// Brings fingers, mouse and wheel to the components that hear them.
internal sealed class PointerRouter(CanvasList canvases, PointerGate gate)
{
    private readonly List<Component> hearers = [];
    private SceneObject? hovered;

    public void Press(Finger finger)
    {
        finger.Hit = Hit(finger.Position, out var isOverInterface);
        finger.IsOverInterface = isOverInterface;
        finger.PressedOn = Nearest<IPressed>(finger.Hit) ?? Nearest<IReleased>(finger.Hit);
        finger.ClickedOn = Nearest<IClicked>(finger.Hit);
        Tell<IDragged, Finger>(Nearest<IDragged>(finger.Hit), finger, static (hearer, finger) => hearer.Touched(finger));
        Tell<IPressed, Finger>(finger.PressedOn, finger, static (hearer, finger) => hearer.Pressed(finger));
    }

    public void Move(Finger finger)
    {
        if (finger is { HasMoved: true, Hit: not null }) BeginDrag(finger);
        Tell<IDragged, Finger>(finger.DraggedOn, finger, static (hearer, finger) => hearer.Dragged(finger));
    }

    public void Release(Finger finger)
    {
        LetGo(finger);
        if (finger.ClickedOn != null && Nearest<IClicked>(Hit(finger.Position, out _)) == finger.ClickedOn)
            Tell<IClicked, Finger>(finger.ClickedOn, finger, static (hearer, finger) => hearer.Clicked(finger));
        Tell<IDragged, Finger>(finger.DraggedOn, finger, static (hearer, finger) => hearer.DragEnded(finger));
    }

    /// The mouse is here now, with no button held.
    public void Hover(Vector2 pixels)
    {
        var over = Nearest<IHovered>(Hit(pixels, out _));
        if (over == hovered) return;
        var before = hovered;
        hovered = over;
        Tell<IHovered, bool>(before, false, static (hearer, isOver) => hearer.Hovered(isOver));
        Tell<IHovered, bool>(over, true, static (hearer, isOver) => hearer.Hovered(isOver));
    }

    /// Whether the wheel turned over a control, so that the world has no part in it.
    public bool Scroll(Vector2 pixels, float notches)
    {
        var hit = Hit(pixels, out var isOverInterface);
        Tell<IScrolled, float>(Nearest<IScrolled>(hit), notches, static (hearer, notches) => hearer.Scrolled(notches));
        return isOverInterface;
    }

    // Whoever drags takes the finger away from what it had pressed.
    private void BeginDrag(Finger finger)
    {
        var nearest = Nearest<IDragged>(finger.Hit);
        finger.Hit = null;
        if (nearest == null) return;
        var taker = nearest;
        while (taker != null && !TakesDrag(taker, finger)) taker = Nearest<IDragged>(taker.Parent);
        finger.DraggedOn = taker ?? nearest;
        if (finger.DraggedOn != finger.ClickedOn)
        {
            finger.ClickedOn = null;
            LetGo(finger);
        }
        Tell<IDragged, Finger>(finger.DraggedOn, finger, static (hearer, finger) => hearer.DragBegan(finger));
    }

    private static bool TakesDrag(SceneObject target, Finger finger)
    {
        foreach (var component in target.ComponentList)
            if (component is IDragged hearer && component.IsRunning && hearer.TakesDrag(finger)) return true;
        return false;
    }

    private void LetGo(Finger finger)
    {
        var pressed = finger.PressedOn;
        finger.PressedOn = null;
        Tell<IReleased, Finger>(pressed, finger, static (hearer, finger) => hearer.Released(finger));
    }

    private SceneObject? Hit(Vector2 pixels, out bool isOverInterface)
    {
        var isLetIn = gate.Lets(pixels);
        var hit = isLetIn ? canvases.Hit(pixels) : null;
        isOverInterface = hit != null || !isLetIn;
        return hit;
    }

    private static SceneObject? Nearest<T>(SceneObject? from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
            foreach (var component in at.ComponentList)
                if (component is T && component.IsRunning) return at;
        return null;
    }

    /// All hearers on the object; an error of one is logged and stops no other.
    private void Tell<T, TNews>(SceneObject? target, TNews news, Action<T, TNews> tell) where T : class
    {
        if (target == null) return;
        hearers.AddRange(target.ComponentList);
        foreach (var component in hearers)
        {
            if (component is not T hearer || !component.IsRunning) continue;
            try { tell(hearer, news); }
            catch (Exception error) { Host.Current.Log.Exception(error, target.Path); }
        }
        hearers.Clear();
    }
}
