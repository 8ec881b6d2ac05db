/*
 * Carries the settings of one automatic scroll and returns to its defaults when the scroll
 * completes, so one instance can serve many scrolls.
 */
namespace Skirmish.Ui.Toolkit.Scrolling;

/// <summary>The parameters of a timed automatic scroll.</summary>
public sealed class AutoScrollState
{
    public static readonly EasingFunction DefaultEasingFunction = Easing.Get(UpdatedScroller.TweenType.EaseOutCubic);

    public bool Enable { get; set; }
    public bool Elastic { get; set; }
    public float Duration { get; set; }
    public EasingFunction EasingFunction { get; set; } = DefaultEasingFunction;
    public float StartTime { get; set; }
    public float EndPosition { get; set; }
    public Action? OnComplete { get; set; }

    public void Reset()
    {
        Enable = Elastic = false;
        Duration = StartTime = EndPosition = 0;
        EasingFunction = DefaultEasingFunction;
        OnComplete = null;
    }

    public void Complete()
    {
        // The callback still sees the finished scroll's values. Anything it writes to this object
        // is cleared by the Reset that follows.
        OnComplete?.Invoke();
        Reset();
    }
}
