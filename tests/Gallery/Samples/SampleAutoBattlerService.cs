/*
 * Keeps the mode's state in plain properties and makes enemy squads from a fixed table. The level
 * number selects the squad, and completing or decreasing a level changes what GetCurrentLevelData
 * returns next.
 */
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Chests;
using Skirmish.AutoBattle.Levels;
using Skirmish.Playtest.Duels;

namespace Skirmish.Gallery.Samples;

/// <summary>An open auto-battle mode with squads of many kinds, for samples without the game's services.</summary>
internal sealed class SampleAutoBattlerService : IAutoBattlerService
{
    private static readonly string[][] squads =
    [
        ["Anvil", "Breaker", "Titan", "Conductor", "Comet"], ["Badger", "Maelstrom", "Volcano"],
        ["Swift", "Oracle", "Glacier", "Bastion"], ["Tank", "Helicopter"],
    ];

    private readonly Duelists units = new();

    public int Level { get; set; }
    public IReadOnlyList<string?> DefaultUnits { get; private set; } = [];
    public bool IsAutoUseAbility { get; private set; }
    public int TimeScaleState { get; private set; }
    /// <summary>
    /// Callers must not read the chest here: the getter throws.
    /// </summary>
    public ILevelChest LevelChest => throw new NotSupportedException();
    public int EnableAfterLevel => 1;
    public bool IsStarted => true;
    public bool IsInitialized => true;

    /// <summary>
    /// Both arguments are ignored, and IsInitialized is true from the start, so calling this is
    /// optional.
    /// </summary>
    public void Initialize(string sequenceId, AutoBattlerConfig config) { }
    public void SetDefaultTeam(IReadOnlyList<string?> units) => DefaultUnits = units;

    /// <summary>
    /// Squads repeat after four levels: level 5 gives 5 % 4 = 1, the Badger squad. The number must
    /// not be negative, as the remainder would then be an invalid index.
    /// </summary>
    public EnemiesSequenceData GetLevelData(int levelNumber) =>
        new([.. squads[levelNumber % squads.Length].Select(id => units.Get(id, 10))], 11_950, levelNumber, null);

    public EnemiesSequenceData GetCurrentLevelData() => GetLevelData(Level);
    public int GetLevelNumber() => Level;
    public void CompleteLevel() => Level++;
    /// <summary>
    /// Stops at zero, which keeps the squad index valid.
    /// </summary>
    public void DecreaseLevel() => Level = Math.Max(0, Level - 1);
    public void SetTimeScaleState(int state) => TimeScaleState = state;
    public void SetAutoAbilityState(bool isEnable) => IsAutoUseAbility = isEnable;
}
