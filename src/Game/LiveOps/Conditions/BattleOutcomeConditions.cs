/*
 * Answers conditions about the previous battle by testing one shared value, PreviousBattleState.
 * Each condition class only carries a key; its processor hands a predicate to the generic base,
 * whose Check reads the state at the moment of the call. A new outcome needs both a condition and
 * a processor.
 */
using Skirmish.Data.Levels;
using Skirmish.Framework.Conditions;
using static Skirmish.Data.Levels.LevelCompletionType;

namespace Skirmish.LiveOps.Conditions;

/// <summary>A condition on how the last battle of this run ended.</summary>
public abstract class BattleOutcomeCondition(string key) : ICondition
{
    public string Key => key;
}

public sealed class IsLevelCompleteCondition() : BattleOutcomeCondition("is_level_complete");

public sealed class IsWinCondition() : BattleOutcomeCondition("is_win");

public sealed class IsLoseCondition() : BattleOutcomeCondition("is_lose");

public sealed class IsLoseRestartLevelCondition() : BattleOutcomeCondition("is_lose_restart_level");

public sealed class IsStartGameCondition() : BattleOutcomeCondition("is_start_game");

public abstract class BattleOutcomeConditionProcessor<T>(ICoreState coreState, Func<LevelCompletionType, bool> matches)
    : IConditionProcessor<T> where T : BattleOutcomeCondition
{
    public bool Check(T condition) => matches(coreState.PreviousBattleState);
}

/// <summary>
/// Holds for a loss or a restart after a loss as well as for a win; only Unknown fails it.
/// </summary>
public sealed class IsLevelCompleteConditionProcessor(ICoreState coreState)
    : BattleOutcomeConditionProcessor<IsLevelCompleteCondition>(coreState, state => state != Unknown);

public sealed class IsWinConditionProcessor(ICoreState coreState)
    : BattleOutcomeConditionProcessor<IsWinCondition>(coreState, state => state == Win);

public sealed class IsLoseConditionProcessor(ICoreState coreState)
    : BattleOutcomeConditionProcessor<IsLoseCondition>(coreState, state => state == Lose);

/// <summary>
/// LoseRestart is a separate outcome: it satisfies this condition but not is_lose.
/// </summary>
public sealed class IsLoseRestartLevelConditionProcessor(ICoreState coreState)
    : BattleOutcomeConditionProcessor<IsLoseRestartLevelCondition>(coreState, state => state == LoseRestart);

/// <summary>
/// The exact opposite of is_level_complete.
/// </summary>
public sealed class IsStartGameConditionProcessor(ICoreState coreState)
    : BattleOutcomeConditionProcessor<IsStartGameCondition>(coreState, state => state == Unknown);
