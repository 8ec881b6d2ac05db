namespace Skirmish.Data.Levels;

/// <summary>The current and the previous level of a level sequence. Both are null until the first refresh.</summary>
public interface ILevelInfo
{
    LevelInfoData LevelData { get; }
    PreviousLevelInfo PreviousLevelInfo { get; }

    /// <summary>Selects the current level again and records how the previous one ended.</summary>
    void Refresh(LevelCompletionType completionType);
}
