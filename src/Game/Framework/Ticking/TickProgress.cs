namespace Skirmish.Framework.Ticking;

/// After the delay, tells how much of the duration has passed: 0 to 1, and usually a little more at the end.
/// Without a duration it only waits, and what it tells means nothing.
public struct TickProgress(Action<float> progressAction, float duration, float delay) : ITickable
{
    private float timer;

    public readonly bool IsEnded => timer >= duration + delay;

    public void Tick(float deltaTime)
    {
        timer += deltaTime;
        if (timer >= delay) progressAction((timer - delay) / duration);
    }

    public void Reset() => timer = 0;
}
