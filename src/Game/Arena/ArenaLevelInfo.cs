/*
 * Combines the saved level index with the configured levels; LevelData is a snapshot and changes
 * only when Refresh is called, even if the index has already moved.
 */
using Skirmish.Arena.Configs;
using Skirmish.Arena.Repositories;
using Skirmish.Data.Levels;

namespace Skirmish.Arena;

/// <summary>The level of the next fight.</summary>
public sealed class ArenaLevelInfo(ArenaLevels levels, IArenaLevelsRepository repository) : ILevelInfo
{
    public LevelInfoData LevelData { get; private set; } = null!;
    public PreviousLevelInfo PreviousLevelInfo { get; private set; } = null!;

    public void Refresh(LevelCompletionType completionType)
    {
        var index = repository.CurrentLevelIndex;
        // Built before LevelData is replaced, so it keeps the old level, which is null at the
        // first call.
        PreviousLevelInfo = new PreviousLevelInfo(LevelData, completionType);
        LevelData = new LevelInfoData(levels[index], index, isTutorial: false);
    }
}
