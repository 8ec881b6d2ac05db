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

    private void ApplyTo(Camera camera)
    {
        camera.Rotated(Yaw, Pitch);
        camera.Transform.Position = Target - camera.Transform.Forward * Distance;
    }
}
