using Skirmish.Data.Levels;
using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Conditions;

/// <summary>A condition on how the last battle of this run ended.</summary>
public abstract class BattleOutcomeCondition(string key, Func<LevelCompletionType, bool> matches) : ICondition
{
    public string Key => key;

    public bool Matches(LevelCompletionType previousBattleState) => matches(previousBattleState);
}

public sealed class IsLevelCompleteCondition()
    : BattleOutcomeCondition("is_level_complete", state => state != LevelCompletionType.Unknown);

public sealed class IsWinCondition() : BattleOutcomeCondition("is_win", state => state == LevelCompletionType.Win);

public sealed class IsLoseCondition() : BattleOutcomeCondition("is_lose", state => state == LevelCompletionType.Lose);

public sealed class IsLoseRestartLevelCondition()
    : BattleOutcomeCondition("is_lose_restart_level", state => state == LevelCompletionType.LoseRestart);

public sealed class IsStartGameCondition()
    : BattleOutcomeCondition("is_start_game", state => state == LevelCompletionType.Unknown);

public sealed class BattleOutcomeConditionProcessor<T>(ICoreState coreState) : IConditionProcessor<T>
    where T : BattleOutcomeCondition
{
    public bool Check(T condition) => condition.Matches(coreState.PreviousBattleState);
}
