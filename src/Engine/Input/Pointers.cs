namespace Skirmish.Engine.Input;

/// Fingers and the mouse.
public sealed class Pointers
{
    internal void Step() { }
}
