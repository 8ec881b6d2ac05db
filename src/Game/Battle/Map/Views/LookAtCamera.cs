namespace Skirmish.Battle.Map.Views;

/// <summary>A billboard: turns the object's forward axis away from the main camera each frame.</summary>
public sealed class LookAtCamera : Component
{
    /// <summary>Keeps the object's own angle about that axis.</summary>
    public bool isXFreeze, isYFreeze, isZFreeze;

    /// <summary>With <see cref="isYFreeze"/>, uses <see cref="yCustom"/> instead of the object's own yaw.</summary>
    public bool isYCustom;

    public float yCustom;

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera) return;
        var look = Rotations.ToEuler(Rotations.LookAlong(Transform.Position - camera.Transform.Position));
        var own = Rotations.ToEuler(Transform.Rotation);
        var frozenYaw = isYCustom ? yCustom : own.Y;
        Transform.Rotation = Rotations.FromEuler(
            new Vector3(isXFreeze ? own.X : look.X, isYFreeze ? frozenYaw : look.Y, isZFreeze ? own.Z : look.Z));
    }
}
