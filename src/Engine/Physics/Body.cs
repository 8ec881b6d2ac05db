namespace Skirmish.Engine.Physics;

/// <summary>
/// A kinematic body. It reports the contacts of all colliders on its object and descendants; these colliders ignore each other.
/// </summary>
public class Body : ContactSource
{
    private Vector3? pendingPosition;
    private Quaternion? pendingRotation;
    private (Vector3 Position, Quaternion Rotation) previous, current;
    private bool isQueued, isInterpolated;

    private (Vector3, Quaternion) Pose
    {
        get => (Transform.LocalPosition, Transform.LocalRotation);
        set => Transform.SetLocalPose(value.Item1, value.Item2);
    }

    /// <summary>Moves at the end of the fixed step, with interpolated rendering. An inactive body moves immediately.</summary>
    public void MoveTo(Vector3 position)
    {
        pendingPosition = position;
        QueueMove();
    }

    /// <summary>
    /// Rotates at the end of the fixed step, with interpolated rendering. An inactive body rotates immediately.
    /// </summary>
    public void RotateTo(Quaternion rotation)
    {
        pendingRotation = rotation;
        QueueMove();
    }

    /// <summary>Sets the pose immediately, without interpolation, and discards pending moves.</summary>
    public void Teleport(Vector3 position, Quaternion? rotation = null)
    {
        ClearPending();
        Transform.Position = position;
        if (rotation is { } newRotation) Transform.Rotation = newRotation;
        previous = current = Pose;
    }

    internal override void SetRegistered(Host host, bool isOn)
    {
        base.SetRegistered(host, isOn);
        ClearPending();
    }

    /// <summary>Applies the pending move. Returns whether the pose changed.</summary>
    internal bool ApplyPendingMove()
    {
        isQueued = false;
        previous = Pose;
        if (pendingPosition is { } position && position != Transform.Position) Transform.Position = position;
        if (pendingRotation is { } rotation && rotation != Transform.Rotation) Transform.Rotation = rotation;
        ClearPending();
        current = Pose;
        return previous != current;
    }

    /// <summary>Interpolates between the last two fixed steps for rendering, unless the transform was changed since.</summary>
    internal void Interpolate(float fraction)
    {
        isInterpolated = Pose == current && previous != current;
        if (isInterpolated)
            Pose = (Vector3.Lerp(previous.Position, current.Position, fraction),
                Quaternion.Slerp(previous.Rotation, current.Rotation, fraction));
    }

    internal void RestorePose()
    {
        if (isInterpolated) Pose = current;
        isInterpolated = false;
    }

    private void QueueMove()
    {
        if (ActivationId == 0) ApplyPendingMove();
        else if (!isQueued)
        {
            isQueued = true;
            Host.Current.Overlaps.QueueMove(this);
        }
    }

    private void ClearPending() => (pendingPosition, pendingRotation) = (null, null);
}
