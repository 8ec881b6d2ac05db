namespace Skirmish.Templates.Battle;

/// Turns about an axis of its own for ever: rotors, fans, dishes.
public sealed class Spin(Vector3 axis, float degreesPerSecond) : Component
{
    protected override void Frame() => Transform.Turn(axis, degreesPerSecond * GameTime.Delta);
}
