using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// <summary>
/// Handles a pointer press. Each pointer event goes to the nearest object, from the hit control upwards, that has handlers for
/// it, and there to all of them.
/// </summary>
public interface IPressed
{
    void Pressed(Finger finger);
}

/// <summary>Called once for every press, wherever the pointer is released.</summary>
public interface IReleased
{
    void Released(Finger finger);
}

/// <summary>Called for a press and release on the same control, unless an ancestor took the pointer for a drag.</summary>
public interface IClicked
{
    void Clicked(Finger finger);
}

public interface IDragged
{
    /// <summary>
    /// Whether to accept a drag that starts in this direction. If not, the ancestors are asked; if all decline, the nearest
    /// handler gets it.
    /// </summary>
    bool TakesDrag(Finger finger) => true;

    /// <summary>Called on the press, before any drag begins.</summary>
    void Touched(Finger finger) { }

    void DragBegan(Finger finger) { }
    void Dragged(Finger finger) { }
    void DragEnded(Finger finger) { }
}

/// <summary>Called when the mouse enters or leaves the object.</summary>
public interface IHovered
{
    void Hovered(bool isOver);
}

/// <summary>Handles the mouse wheel. Positive notches mean scrolling up.</summary>
public interface IScrolled
{
    void Scrolled(float notches);
}
