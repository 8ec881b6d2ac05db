/*
 * Serves one fixed level through the same contract as a campaign sequence. Refresh does nothing,
 * so the previous level is the same level with an Unknown result.
 */
namespace Skirmish.Data.Levels;

/// <summary>A sequence that stays on one level.</summary>
public sealed class CustomLevelInformation(LevelInfoData levelData) : ILevelInfo
{
    public LevelInfoData LevelData { get; } = levelData;
    public PreviousLevelInfo PreviousLevelInfo { get; } = new(levelData, LevelCompletionType.Unknown);

    public void Refresh(LevelCompletionType completionType)
    {
    }
}
