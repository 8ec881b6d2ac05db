using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The angles of a camera in degrees, and the point that it looks at from a distance.</summary>
internal readonly record struct CameraPose(float Yaw, float Pitch, float Distance, Vector3 Target)
{
    /// <summary>Creates a main camera whose pose depends on the shape of the window.</summary>
    public static Camera CreateCamera(float fieldOfView, CameraPose narrow, CameraPose wide)
    {
        var camera = new Camera { FieldOfView = fieldOfView }.Tagged("MainCamera");
        narrow.ApplyTo(camera);
        return camera.WhenWide(isWide => (isWide ? wide : narrow).ApplyTo(camera));
    }

    public Vector3 Position =>
        Target - Vector3.Transform(Vector3.UnitZ, Rotations.FromEuler(new Vector3(Pitch, Yaw, 0))) * Distance;

    public static CameraPose Lerp(CameraPose from, CameraPose to, float progress) => new(
        float.Lerp(from.Yaw, to.Yaw, progress), float.Lerp(from.Pitch, to.Pitch, progress),
        float.Lerp(from.Distance, to.Distance, progress), Vector3.Lerp(from.Target, to.Target, progress));

    public void ApplyTo(Camera camera)
    {
        camera.Rotated(Yaw, Pitch);
        camera.Transform.Position = Position;
    }
}
