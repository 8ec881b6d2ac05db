namespace Skirmish.Events.Passes.Points;

public sealed class BattlePassLevelsSettings(int[] pointsToNextLevel, int pointsToNextRenewableLevel)
{
    /// <summary>The renewable track is shown as one level.</summary>
    public const int MaxRenewableRewardsLevel = 1;

    public int MaxRewardsLevel => pointsToNextLevel.Length;

    /// <summary>Returns -1 from the last level on.</summary>
    public int GetPointsToNextLevel(int level) => level < MaxRewardsLevel ? pointsToNextLevel[level] : -1;

    public int GetRenewablePointsToNextLevel() => pointsToNextRenewableLevel;
}
