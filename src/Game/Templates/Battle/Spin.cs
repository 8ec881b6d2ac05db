namespace Skirmish.Templates.Battle;

/// <summary>Rotates the object continuously around a local axis.</summary>
public sealed class Spin(Vector3 axis, float degreesPerSecond) : Component
{
    protected override void OnUpdate() => Transform.Rotate(axis, degreesPerSecond * GameTime.Delta);
}
