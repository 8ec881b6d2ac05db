namespace Skirmish.Battle.Map.Views;

/// <summary>Moves the child camera from an offset back to its current position.</summary>
public sealed class CameraMovementPlayable(Vector3 startOffset, double seconds, Curve curve) : Timeline(timeline =>
{
    var camera = timeline.Object.FindInChildren<Camera>()!.Transform;
    return Tween.To(camera.Position + startOffset, camera.Position, seconds, position => camera.Position = position)
        .Eased(curve.Evaluate).WithTarget(camera);
});
