using Skirmish.Battle.Map;
using Skirmish.Data.Levels;
using Skirmish.Ui.Battle;
using static Skirmish.Data.Levels.LevelCompletionType;

namespace Skirmish.App.Battle;

/// <summary>A started battle, which ends when <paramref name="result"/> or <paramref name="restart"/> completes.</summary>
public sealed class RunningBattle(
    LevelBehaviour level, StartLevelData startData, AiComplexityType difficulty, Task<ILevelCompleteData> result, Task restart)
{
    private readonly double startTime = RealTime.Now;

    public LevelBehaviour Level => level;
    public StartLevelData StartData => startData;
    public AiComplexityType Difficulty => difficulty;

    /// <summary>A cancelled battle counts as restarted, unless the game is quitting.</summary>
    public async Task<LevelCompletionType> WaitForEnd()
    {
        var quitToken = Host.Current.Token;
        await Task.WhenAny(result, restart);
        quitToken.ThrowIfCancellationRequested();

        // Otherwise an abandoned battle could still end and hide the next screens.
        level.LevelDisposable.Dispose();
        return GetLevelCompletionType();
    }

    private LevelCompletionType GetLevelCompletionType()
    {
        if (result.IsCompletedSuccessfully) return result.Result.IsWin ? Win : Lose;
        return RealTime.Now - startTime >= CoreLayout.SecondsUntilRestartIsDefeat ? LoseRestart : Restart;
    }
}
