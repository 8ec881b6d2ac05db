namespace Skirmish.Framework.Tweening;

/// Moves by way of points, each where it is when the motion begins. Every leg takes the whole duration.
public sealed class PathTweener : TweenerBehaviour<Vector3>
{
    public Point[] points = [];
    public bool isWorld;

    public override void ResetValues() => Transform.Put(startValue, isWorld);

    protected override Tween Build()
    {
        var way = new Sequence();
        var at = startValue;
        foreach (var (point, pause) in points) Go(pause, point.Place(isWorld));
        Go(delay, endValue);
        return way;

        void Go(float pause, Vector3 to)
        {
            way.Pause(pause).Then(Transform.MoveBy(to - at, isWorld, duration).Eased(animationCurve.At));
            at = to;
        }
    }

    /// A stop on the way, and the seconds before the way there begins.
    public readonly record struct Point(Transform point, float delay = 0);
}
