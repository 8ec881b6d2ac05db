namespace Skirmish.Data.Levels;

public interface ICoreState
{
    ILevelInfo CoreLevelInfo { get; }
    ILevelInfo ArenaLevelInfo { get; }

    /// <summary>How the last campaign or arena battle of this run ended.</summary>
    LevelCompletionType PreviousBattleState { get; }

    void CompleteMainSequence();
    void CompleteArenaSequence();
}
