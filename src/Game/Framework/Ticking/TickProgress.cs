namespace Skirmish.Framework.Ticking;

/// <summary>
/// After the delay, reports progress from 0 to 1; the last value usually exceeds 1. With a duration of 0 it is a plain delay and
/// the reported value is not finite.
/// </summary>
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
