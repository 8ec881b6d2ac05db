namespace Skirmish.Data.Levels;

/// <param name="currentLevelIndex">The 1-based number of the level, counting tutorial levels.</param>
public sealed class LevelInfoData(Level currentLevel, int currentLevelIndex, bool isTutorial)
{
    public Level CurrentLevel { get; } = currentLevel;
    public int CurrentLevelIndex { get; } = currentLevelIndex;
    public bool IsTutorial { get; } = isTutorial;

    /// <summary>Set when the level has been loaded.</summary>
    public bool HasBoss { get; set; }
}

/// <param name="LevelInfoData">Null if no level came before.</param>
public sealed record PreviousLevelInfo(LevelInfoData? LevelInfoData, LevelCompletionType LevelCompletionType);
