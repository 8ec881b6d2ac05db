/*
 * Gives the rest of the game one entry to the auto-battle: whether it is open, which level is next
 * and what the player chose. Initialize must run first, since it supplies the ids by which levels
 * and the chest are looked up in their services. Progress is kept by the level service and the
 * choices by the repository; this class holds only the ids, the start conditions and the cached
 * chest.
 */
using Skirmish.AutoBattle.Chests;
using Skirmish.AutoBattle.Levels;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Activities.Conditions;
using static Skirmish.Data.Constants;

namespace Skirmish.AutoBattle;

public sealed class AutoBattlerService(
    IConditionsService conditionsService, ILevelChestService levelChestService, ILevelService levelService,
    IAutoBattlerRepository repository) : IAutoBattlerService, IAutoBattlerServiceDebug
{
    /// <summary>The section that configures the mode.</summary>
    public const string CONFIG_NAME = ConfigConstants.AUTO_BATTLER_CONFIG;

    private string levelSequenceId = "", levelChestId = "";
    private ICondition[] startConditions = [];

    public IReadOnlyList<string?> DefaultUnits => repository.PreviousUnits;
    public bool IsAutoUseAbility => repository.IsAutoUseAbility;
    public int TimeScaleState => repository.TimeScaleState;
    /// <summary>
    /// Looked up at the first read and then kept, so that read has to come after Initialize and
    /// after the chest is registered.
    /// </summary>
    public ILevelChest LevelChest => field ??= levelChestService.Get(levelChestId);
    /// <summary>
    /// Only conditions at the top of the list are searched, not those nested in others. Without a
    /// match the result is 1.
    /// </summary>
    public int EnableAfterLevel => startConditions.OfType<ActivityAfterLevelCondition>().FirstOrDefault()?.Level ?? 1;
    public bool IsInitialized { get; private set; }

    public bool IsStarted
    {
        get
        {
            // A condition that throws counts as not met, so the mode stays closed and the caller
            // gets no exception.
            try { return IsInitialized && conditionsService.CheckAllReadable(startConditions); }
            catch (Exception) { return false; }
        }
    }

    public void Initialize(string sequenceId, AutoBattlerConfig config)
    {
        levelSequenceId = sequenceId;
        levelChestId = config.LevelChest.Id;
        startConditions = config.EnableConditions;
        IsInitialized = true;
    }

    public void SetDefaultTeam(IReadOnlyList<string?> units) => repository.RefreshUnits(units);

    public EnemiesSequenceData GetLevelData(int levelNumber) =>
        levelService.GetLevelSequence<EnemiesSequenceData>(levelSequenceId, levelNumber)!;

    public EnemiesSequenceData GetCurrentLevelData() => GetLevelData(GetLevelNumber());
    public int GetLevelNumber() => levelService.GetLevelNumber(levelSequenceId);
    public void CompleteLevel() => levelService.IncreaseLevel(levelSequenceId);
    /// <summary>
    /// Stops at 0: level 5 becomes 4, and 0 stays 0.
    /// </summary>
    public void DecreaseLevel() => levelService.SetLevel(levelSequenceId, Math.Max(GetLevelNumber() - 1, 0));
    public void SetTimeScaleState(int state) => repository.TimeScaleState = state;
    public void SetAutoAbilityState(bool isEnable) => repository.IsAutoUseAbility = isEnable;
    public void ResetAutoBattler() => repository.Clear();
}
