namespace Skirmish.Framework.Tweening;

/// Moves from one thing to another, each loop between where the two are by then. It knows no delay.
public sealed class TargetPositionsTweener : TweenerBehaviour<Transform>
{
    public bool isWorld;

    public override void ResetValues() => Transform.Put(startValue.Place(isWorld), isWorld);

    protected override Tween Build()
    {
        var way = Tween.To(startValue.Place(isWorld), endValue.Place(isWorld), duration, at => Transform.Put(at, isWorld));
        return way.Eased(animationCurve.At).WhenLooped(() => way.Change(startValue.Place(isWorld), endValue.Place(isWorld)));
    }
}
