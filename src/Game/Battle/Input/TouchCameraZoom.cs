using Skirmish.Engine.Input;

namespace Skirmish.Battle.Input;

/// <summary>Zooms the battle camera. The ground under the pointer stays there.</summary>
public sealed class TouchCameraZoom : Component
{
    public TouchCamera touchCamera = null!;

    /// <summary>The field of view in degrees when fully zoomed in and fully zoomed out.</summary>
    public float zoomMin = 14, zoomMax = 60;

    protected override void OnEnabled() => Host.Current.Pointers.Zoomed.Subscribe(Zoom).UntilDisabled(this);

    private void Zoom(Zoom zoom)
    {
        var camera = touchCamera.camera;
        var point = touchCamera.GroundUnder(zoom.Center);
        camera.FieldOfView = Math.Clamp(camera.FieldOfView / zoom.Factor, Math.Min(zoomMin, zoomMax), zoomMax);
        touchCamera.MoveBy(point - touchCamera.GroundUnder(zoom.Center));
    }
}
