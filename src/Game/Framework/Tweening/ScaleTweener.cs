/*
 * Scales by a relative difference after the delay: from 1 to 3 adds 2.
 */
namespace Skirmish.Framework.Tweening;

public sealed class ScaleTweener : TweenerBehaviour<Vector3>
{
    public override void ResetValues() => Transform.LocalScale = startValue;

    protected override Tween Build() => AfterDelay(Transform.ScaleTo(endValue - startValue, duration).Relative());
}
