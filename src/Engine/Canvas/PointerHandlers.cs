using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// <summary>
/// Handles a pointer press. Each pointer event goes to the nearest object, from the hit control upwards, that has handlers for
/// it, and there to all of them.
/// </summary>
public interface IPressHandler
{
    void OnPress(Finger finger);
}

/// <summary>Called once for every press, wherever the pointer is released.</summary>
public interface IReleaseHandler
{
    void OnRelease(Finger finger);
}

/// <summary>Called for a press and release on the same control, unless an ancestor took the pointer for a drag.</summary>
public interface IClickHandler
{
    void OnClick(Finger finger);
}

public interface IDragHandler
{
    /// <summary>
    /// Whether to accept a drag that starts in this direction. If not, the ancestors are tried; if all decline, the nearest
    /// handler gets it.
    /// </summary>
    bool AcceptsDrag(Finger finger) => true;

    /// <summary>Called on the press, before any drag begins.</summary>
    void OnPotentialDrag(Finger finger) { }

    void OnDragBegin(Finger finger) { }
    void OnDrag(Finger finger) { }
    void OnDragEnd(Finger finger) { }
}

/// <summary>Called when the mouse enters or leaves the object.</summary>
public interface IHoverHandler
{
    void OnHover(bool isOver);
}

/// <summary>Handles the mouse wheel. Positive notches mean scrolling up.</summary>
public interface IScrollHandler
{
    void OnScroll(float notches);
}
