using Skirmish.Framework.Layout;

namespace Skirmish.AutoBattle.Views;

/// <summary>Moves the camera back on a screen with a cut-out at the top, which no desktop has.</summary>
public sealed class CameraSizeFitterBehaviour : Component
{
    public Camera camera = null!;
    public float fov = 60;

    /// <summary>Relative to the camera's parent.</summary>
    public Vector3 position;

    protected override void OnStarted()
    {
        if (SafeAreaUtils.UpDown().Y > 0) (camera.FieldOfView, camera.Transform.LocalPosition) = (fov, position);
    }
}
