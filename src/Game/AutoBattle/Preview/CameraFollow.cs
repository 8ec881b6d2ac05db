namespace Skirmish.AutoBattle.Preview;

/// <summary>Keeps an object, usually a camera, at an offset from a moving target and turns it to a fixed orientation.</summary>
public sealed class CameraFollow : Component
{
    /// <summary>Without a target, the object stays where it is.</summary>
    public SceneObject? target;

    /// <summary>The fraction of the remaining distance per second. Values above the frame rate follow without delay.</summary>
    public float smoothing = 500;

    /// <summary>In world axes.</summary>
    public Vector3 targetOffset;

    /// <summary>Euler angles in degrees, in world space.</summary>
    public Vector3 angleOffset;

    protected override void OnLateUpdate()
    {
        if (target == null) return;
        var part = Math.Clamp(smoothing * GameTime.Delta, 0, 1);
        Transform.Position = Vector3.Lerp(Transform.Position, target.Transform.Position + targetOffset, part);
        Transform.Rotation = Quaternion.Lerp(Transform.Rotation, Rotations.FromEuler(angleOffset), part);
    }
}
