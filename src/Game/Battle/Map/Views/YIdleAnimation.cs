namespace Skirmish.Battle.Map.Views;

/// <summary>Moves an object up and down between two local heights. The random start delay keeps its copies out of step.</summary>
public sealed class YIdleAnimation : Component
{
    private const int MaxDelayMilliseconds = 2000;

    public float minHeight, maxHeight;

    /// <summary>Seconds of one cycle, up and down.</summary>
    public float animationTime = 1;

    public Transform targetTransform = null!;

    private float startDelay;

    protected override void OnCreated() => startDelay = Host.Current.Random.Range(0, MaxDelayMilliseconds) / 1000f;

    protected override void OnEnabled()
    {
        SetHeight(minHeight);
        Tween.To(minHeight, maxHeight, animationTime * 0.5f, SetHeight).Eased(Ease.InOutSine).Looped(LoopMode.Yoyo)
            .Delayed(startDelay).InGameTime().UntilDisabled(this);
    }

    private void SetHeight(float height) => targetTransform.LocalPosition = targetTransform.LocalPosition with { Y = height };
}
