namespace Skirmish.Engine.Animation;

/// A component that moves things with the frames.
public abstract class Animated : Component
{
    private bool? isInRealTime;

    /// How fast it goes: 1 is its own pace.
    public float Speed { get; set; } = 1;

    /// Whether it goes on while the battle is paused. What lies on a canvas does, unless told otherwise.
    public bool IsInRealTime
    {
        get => isInRealTime ??= Object.IsUi();
        set => isInRealTime = value;
    }

    /// Whether it takes part in the frames at the moment.
    internal abstract bool IsMoving { get; }

    /// Moves on by that many seconds of its own.
    internal abstract void Step(double seconds);
}
