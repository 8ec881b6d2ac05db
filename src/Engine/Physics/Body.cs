namespace Skirmish.Engine.Physics;

/// A thing that rules move. It touches with all colliders on its object and below, which do not touch each other.
public class Body : Tangible
{
    private Vector3? wantedPosition;
    private Quaternion? wantedRotation;
    private (Vector3 Position, Quaternion Rotation) before, now;
    private bool isWaiting, isShown;

    private (Vector3, Quaternion) Pose
    {
        get => (Transform.LocalPosition, Transform.LocalRotation);
        set => (Transform.LocalPosition, Transform.LocalRotation) = value;
    }

    /// Goes there at the end of the fixed step, and glides as far as one can see. Switched off, it is there at once.
    public void MoveTo(Vector3 position)
    {
        wantedPosition = position;
        Wait();
    }

    /// The same for its rotation.
    public void TurnTo(Quaternion rotation)
    {
        wantedRotation = rotation;
        Wait();
    }

    /// Stands there at once, whatever was wanted before.
    public void Place(Vector3 position, Quaternion? rotation = null)
    {
        Forget();
        Transform.Position = position;
        if (rotation is { } turned) Transform.Rotation = turned;
        before = now = Pose;
    }

    internal override void Register(Host host, bool isOn)
    {
        base.Register(host, isOn);
        Forget();
    }

    /// Does what was asked for; false if that was nothing new.
    internal bool Step()
    {
        isWaiting = false;
        before = Pose;
        if (wantedPosition is { } position && position != Transform.Position) Transform.Position = position;
        if (wantedRotation is { } rotation && rotation != Transform.Rotation) Transform.Rotation = rotation;
        Forget();
        now = Pose;
        return before != now;
    }

    /// Stands between the last two steps while the frame is drawn, unless it was put elsewhere since.
    internal void Show(float part)
    {
        isShown = Pose == now && before != now;
        if (isShown)
            Pose = (Vector3.Lerp(before.Position, now.Position, part), Quaternion.Slerp(before.Rotation, now.Rotation, part));
    }

    internal void Hide()
    {
        if (isShown) Pose = now;
        isShown = false;
    }

    private void Wait()
    {
        if (Life == 0) Step();
        else if (!isWaiting)
        {
            isWaiting = true;
            Host.Current.Overlaps.Move(this);
        }
    }

    private void Forget() => (wantedPosition, wantedRotation) = (null, null);
}
