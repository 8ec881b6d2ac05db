/*
 * Moves an object by endValue minus startValue as an offset, so 2 to 5 travels 3.
 */
namespace Skirmish.Framework.Tweening;

public sealed class PositionTweener : TweenerBehaviour<Vector3>
{
    public bool isWorld;

    public override void ResetValues() => Transform.SetPosition(startValue, isWorld);

    protected override Tween Build() => AfterDelay(Transform.MoveBy(endValue - startValue, isWorld, duration));
}
