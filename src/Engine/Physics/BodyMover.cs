namespace Skirmish.Engine.Physics;

/// <summary>Applies pending body moves in the fixed step and interpolates the bodies that moved in the last step.</summary>
internal sealed class BodyMover
{
    private readonly List<Body> pending = [], moved = [];

    public void Add(Body body) => pending.Add(body);

    public void Step()
    {
        moved.Clear();
        foreach (var body in pending)
            if (body.IsAlive() && body.ApplyPendingMove()) moved.Add(body);
        pending.Clear();
    }

    public void Interpolate(float fraction)
    {
        foreach (var body in moved) body.Interpolate(fraction);
    }

    public void RestorePoses()
    {
        foreach (var body in moved) body.RestorePose();
    }
}
