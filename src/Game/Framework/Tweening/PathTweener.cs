namespace Skirmish.Framework.Tweening;

/// <summary>
/// Moves through waypoints whose positions are sampled when the tween starts. Each segment takes the full duration.
/// </summary>
public sealed class PathTweener : TweenerBehaviour<Vector3>
{
    public Point[] points = [];
    public bool isWorld;

    public override void ResetValues() => Transform.SetPosition(startValue, isWorld);

    protected override Tween Build()
    {
        var sequence = new Sequence();
        var position = startValue;
        foreach (var (point, pause) in points) AddSegment(pause, point.GetPosition(isWorld));
        AddSegment(delay, endValue);
        return sequence;

        void AddSegment(float pause, Vector3 to)
        {
            sequence.ThenWait(pause).Then(Transform.MoveBy(to - position, isWorld, duration).Eased(animationCurve.Evaluate));
            position = to;
        }
    }

    /// <summary>A waypoint and the delay in seconds before moving to it.</summary>
    public readonly record struct Point(Transform point, float delay = 0);
}
