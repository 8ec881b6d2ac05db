namespace Skirmish.Battle.Map.Views;

/// <summary>
/// Moves the level's camera to its current position, from where it was before the battle, or from an offset if that is the same.
/// </summary>
public sealed class CameraMovementPlayable(Vector3 startOffset, double seconds, Curve curve) : Timeline(timeline =>
{
    var camera = timeline.Object.FindInChildren<Camera>()!.Transform;
    var idleOffset = timeline.GetComponent<LevelBehaviour>()!.CameraFactory.IdleOffset;
    var offset = idleOffset == Vector3.Zero ? startOffset : idleOffset;
    return Tween.To(camera.Position + offset, camera.Position, seconds, position => camera.Position = position)
        .Eased(curve.Evaluate).WithTarget(camera);
});
