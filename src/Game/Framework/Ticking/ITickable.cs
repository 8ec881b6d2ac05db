namespace Skirmish.Framework.Ticking;

/// <summary>A step of a scripted animation, advanced by its owner once a frame.</summary>
public interface ITickable
{
    void Tick(float deltaTime);
    bool IsEnded { get; }

    /// <summary>Restores the state before the first tick.</summary>
    void Reset();
}
