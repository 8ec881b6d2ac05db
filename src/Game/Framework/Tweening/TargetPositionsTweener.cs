/*
 * Follows two transforms that may themselves move, by reading their positions when the tween is
 * built and again at each loop.
 */
namespace Skirmish.Framework.Tweening;

/// <summary>Moves between two transforms, resampling their positions on each loop. Ignores the delay.</summary>
public sealed class TargetPositionsTweener : TweenerBehaviour<Transform>
{
    public bool isWorld;

    public override void ResetValues() => Transform.SetPosition(startValue.GetPosition(isWorld), isWorld);

    protected override Tween Build()
    {
        var tween = Tween.To(startValue.GetPosition(isWorld), endValue.GetPosition(isWorld), duration,
            position => Transform.SetPosition(position, isWorld));
        // The callback captures the tween so that it can replace the range of the same instance.
        return tween.Eased(animationCurve.Evaluate)
            .OnLoop(() => tween.SetRange(startValue.GetPosition(isWorld), endValue.GetPosition(isWorld)));
    }
}
