namespace Skirmish.Battle.Map.Views;

/// Flies the camera below it to where that stands, from so far away.
public sealed class CameraMovementPlayable(Vector3 way, double seconds, Curve curve) : Timeline(own =>
{
    var camera = own.Object.Find<Camera>()!.Transform;
    return Tween.To(camera.Position + way, camera.Position, seconds, place => camera.Position = place).Eased(curve.At).On(camera);
});
