namespace Skirmish.AutoBattle.Views;

/// <summary>Keeps the world rotation of an object, whatever its parent does.</summary>
public sealed class LookAtRotation : Component
{
    /// <summary>Euler angles in degrees.</summary>
    public Vector3 lookDirection;

    protected override void OnLateUpdate() => Transform.Rotation = Rotations.FromEuler(lookDirection);
}
