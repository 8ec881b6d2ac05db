namespace Skirmish.Framework.Ticking;

/// A piece of a scripted animation. Its owner moves it on with the time of each frame.
public interface ITickable
{
    void Tick(float deltaTime);
    bool IsEnded { get; }

    /// Back to the state before the first tick.
    void Reset();
}
