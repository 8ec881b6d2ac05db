using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// What components can hear of a pointer. It tells the nearest object from the control under it upwards that has hearers
/// of the kind, and there all of them.
public interface IPressed
{
    void Pressed(Finger finger);
}

/// Follows every press, wherever the finger is by then.
public interface IReleased
{
    void Released(Finger finger);
}

/// Pressed and let go on the same control, and not used to drag anything around it.
public interface IClicked
{
    void Clicked(Finger finger);
}

public interface IDragged
{
    /// Whether a drag that begins like this is meant for it. If not, those further up are asked, and it gets what nobody takes.
    bool TakesDrag(Finger finger) => true;

    /// The finger came down and may drag it later.
    void Touched(Finger finger) { }

    void DragBegan(Finger finger) { }
    void Dragged(Finger finger) { }
    void DragEnded(Finger finger) { }
}

/// The mouse came or went.
public interface IHovered
{
    void Hovered(bool isOver);
}

/// The wheel turned over it, away from the player if above 0.
public interface IScrolled
{
    void Scrolled(float notches);
}
