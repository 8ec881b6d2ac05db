namespace Skirmish.Data.Settings;

/// <summary>
/// Chests are earned after <see cref="AfterLevel"/> completed levels, then every <see cref="EachLevel"/> levels.
/// </summary>
public sealed record LevelChestsConfig
{
    /// <summary>Additional chests with fixed rewards.</summary>
    public LevelChestConfig[] LevelChestConfigs { get; init => field = [.. (value ?? []).OfType<LevelChestConfig>()]; } = [];

    public int AfterLevel { get; init; }

    /// <summary>0 disables the repetition.</summary>
    public int EachLevel { get; init; }

    /// <summary>Whether opening a chest offers a rewarded ad first.</summary>
    public bool HasAd { get; init; }

    public bool IsChestDue(int completedLevels) =>
        HasConcreteLevelChestReward(completedLevels) || IsLevelChestReached(completedLevels);

    private bool HasConcreteLevelChestReward(int completedLevels) =>
        LevelChestConfigs.Any(chest => chest.AfterLevel == completedLevels);

    private bool IsLevelChestReached(int completedLevels) => completedLevels == AfterLevel
        || (completedLevels > AfterLevel && EachLevel != 0 && (completedLevels - AfterLevel) % EachLevel == 0);
}

public sealed record LevelChestConfig
{
    public int AfterLevel { get; init; }
    public IReward[] Rewards { get; init; } = [];
    public bool HasAdditionalRewards { get; init; }
}
