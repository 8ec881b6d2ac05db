namespace Skirmish.Battle.Units.Power;

/// Has power that comes and goes with time.
public interface IGrowthPower : IPower
{
    int MaxPower { get; }

    /// From now on it gains so much in so many seconds.
    void Initialize(int maxPower, int growthValue, float growthDuration);
}
