using Skirmish.Data.Levels;

namespace Skirmish.App.Pipelines;

public sealed class CoreState(ILevelInfo mainLevelInfo, ILevelInfo? arenaLevelInfo = null) : ICoreState
{
    public ILevelInfo CoreLevelInfo => mainLevelInfo;
    public ILevelInfo ArenaLevelInfo => arenaLevelInfo ?? throw new InvalidOperationException("There are no arena levels.");
    public LevelCompletionType PreviousBattleState { get; private set; } = LevelCompletionType.Unknown;

    public void CompleteMainSequence() => PreviousBattleState = CoreLevelInfo.PreviousLevelInfo.LevelCompletionType;
    public void CompleteArenaSequence() => PreviousBattleState = ArenaLevelInfo.PreviousLevelInfo.LevelCompletionType;
}
