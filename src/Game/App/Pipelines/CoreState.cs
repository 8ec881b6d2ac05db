/*
 * Holds the level records of the campaign and the arena, and the result of the battle completed
 * last in either of them.
 */
using Skirmish.Data.Levels;

namespace Skirmish.App.Pipelines;

public sealed class CoreState(ILevelInfo mainLevelInfo, ILevelInfo arenaLevelInfo) : ICoreState
{
    public ILevelInfo CoreLevelInfo => mainLevelInfo;
    public ILevelInfo ArenaLevelInfo => arenaLevelInfo;
    public LevelCompletionType PreviousBattleState { get; private set; } = LevelCompletionType.Unknown;

    /// <summary>
    /// Copies the result at the time of the call, so the level record must already hold the
    /// finished battle as its previous level.
    /// </summary>
    public void CompleteMainSequence() => PreviousBattleState = CoreLevelInfo.PreviousLevelInfo.LevelCompletionType;
    public void CompleteArenaSequence() => PreviousBattleState = ArenaLevelInfo.PreviousLevelInfo.LevelCompletionType;
}

public sealed class CoreStateFactory(ILevelInfo mainLevelInfo, ILevelInfo arenaLevelInfo)
{
    /// <summary>
    /// Each new state starts with an Unknown result but shares the same two level records.
    /// </summary>
    public ICoreState Create() => new CoreState(mainLevelInfo, arenaLevelInfo);
}
