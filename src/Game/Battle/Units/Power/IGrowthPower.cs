namespace Skirmish.Battle.Units.Power;

/// <summary>Power that grows or decays toward a maximum over time.</summary>
public interface IGrowthPower : IPower
{
    int MaxPower { get; }

    /// <summary>Starts growth: <paramref name="growthValue"/> points every <paramref name="growthDuration"/> seconds.</summary>
    void Initialize(int maxPower, int growthValue, float growthDuration);
}
