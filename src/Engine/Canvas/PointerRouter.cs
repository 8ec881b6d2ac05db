using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// Brings fingers, mouse and wheel to the components that hear them.
internal sealed class PointerRouter(CanvasList canvases, PointerGate gate)
{
    private readonly List<Component> hearers = [];

    public SceneObject? Hovered { get; private set; }

    public void Press(Finger finger)
    {
        finger.Hit = Hit(finger.Position, out var access);
        finger.IsOverInterface = finger.Hit != null || access == PointerAccess.Blocked;
        finger.IsClickOnly = access == PointerAccess.ClickOnly;
        finger.PressedOn = Nearest<IPressed>(finger.Hit) ?? Nearest<IReleased>(finger.Hit);
        finger.ClickedOn = Nearest<IClicked>(finger.Hit);
        Tell<IDragged, Finger>(Nearest<IDragged>(finger.Hit), finger, static (hearer, finger) => hearer.Touched(finger));
        Tell<IPressed, Finger>(finger.PressedOn, finger, static (hearer, finger) => hearer.Pressed(finger));
    }

    public void Move(Finger finger)
    {
        if (finger is { HasMoved: true, IsClickOnly: false, Hit: not null }) BeginDrag(finger);
        Tell<IDragged, Finger>(finger.DraggedOn, finger, static (hearer, finger) => hearer.Dragged(finger));
    }

    public void Release(Finger finger)
    {
        LetGo(finger);
        if (finger is { ClickedOn: { } target, IsCancelled: false } && Nearest<IClicked>(Hit(finger.Position, out _)) == target)
            Tell<IClicked, Finger>(finger.ClickedOn, finger, static (hearer, finger) => hearer.Clicked(finger));
        Tell<IDragged, Finger>(finger.DraggedOn, finger, static (hearer, finger) => hearer.DragEnded(finger));
    }

    /// <summary>Updates the hovered object; null means that the mouse is outside the window.</summary>
    public void Hover(Vector2? mouse)
    {
        var over = mouse is { } pixels ? Nearest<IHovered>(Hit(pixels, out _)) : null;
        if (over == Hovered) return;
        var before = Hovered;
        Hovered = over;
        Tell<IHovered, bool>(before, false, static (hearer, isOver) => hearer.Hovered(isOver));
        Tell<IHovered, bool>(over, true, static (hearer, isOver) => hearer.Hovered(isOver));
    }

    /// Whether the wheel turned over a control, so that the world has no part in it.
    public bool Scroll(Vector2 pixels, float notches)
    {
        var hit = Hit(pixels, out var access);
        if (access != PointerAccess.Full) return true;
        Tell<IScrolled, float>(Nearest<IScrolled>(hit), notches, static (hearer, notches) => hearer.Scrolled(notches));
        return hit != null;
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

    private SceneObject? Hit(Vector2 pixels, out PointerAccess access)
    {
        var (hit, layer) = canvases.HitWithLayer(pixels);
        access = gate.AccessAt(pixels, layer);
        return access == PointerAccess.Blocked ? null : hit;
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
