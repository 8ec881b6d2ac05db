using Skirmish.AutoBattle.Chests;
using Skirmish.AutoBattle.Levels;

namespace Skirmish.AutoBattle;

/// <summary>The state of the auto-battle mode. Before <see cref="Initialize"/> the mode is closed and has no levels.</summary>
public interface IAutoBattlerService
{
    /// <summary>The ids of the last squad by place; null for a free place. Empty before the first battle.</summary>
    IReadOnlyList<string?> DefaultUnits { get; }

    /// <summary>Whether the player's units use their abilities by themselves.</summary>
    bool IsAutoUseAbility { get; }

    /// <summary>1 for double speed, otherwise 0.</summary>
    int TimeScaleState { get; }

    ILevelChest LevelChest { get; }

    /// <summary>The campaign level after which the mode opens.</summary>
    int EnableAfterLevel { get; }

    /// <summary>Whether the player can enter the mode.</summary>
    bool IsStarted { get; }

    /// <summary>False if the section "autobattler" cannot be used.</summary>
    bool IsInitialized { get; }

    void Initialize(string sequenceId, AutoBattlerConfig config);

    /// <summary>Stores the squad, unless it is empty.</summary>
    void SetDefaultTeam(IReadOnlyList<string?> units);

    /// <param name="levelNumber">Starts at 0.</param>
    EnemiesSequenceData GetLevelData(int levelNumber);

    EnemiesSequenceData GetCurrentLevelData();

    /// <summary>The number of levels won, which is also the index of the level played next.</summary>
    int GetLevelNumber();

    void CompleteLevel();

    /// <summary>Goes back by one level, for tests.</summary>
    void DecreaseLevel();

    void SetTimeScaleState(int state);
    void SetAutoAbilityState(bool isEnable);
}

public interface IAutoBattlerServiceDebug
{
    /// <summary>Removes the level, the squad and the toggles. The claimed level chests stay.</summary>
    void ResetAutoBattler();
}
