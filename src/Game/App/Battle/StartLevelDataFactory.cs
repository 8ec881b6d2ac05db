/*
 * Builds the StartLevelData of a battle from armies that the caller has already prepared. It looks
 * up the AI settings for the difficulty, calculates the combat power of each army and adds the
 * counterattack rules from the configuration. The game state is left out, because BattleStarter
 * adds it just before use.
 */
using Skirmish.Battle.Ai;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data.Levels;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Storage.Configs;

using Army = System.Collections.Generic.IReadOnlyDictionary<Skirmish.Data.UnitType, Skirmish.Data.Units.UpgradedUnitData>;

namespace Skirmish.App.Battle;

/// <summary>Combines the armies of a battle with the settings of its AI.</summary>
public sealed class StartLevelDataFactory(
    IConfigDataService configDataService, IUserService userService, ICombatPowerCalculator combatPowerCalculator)
{
    /// <param name="enemies">By owner id.</param>
    public async Task<StartLevelData> Create(
        Level level, int levelIndex, Army player, IReadOnlyDictionary<string, Army> enemies, AdaptiveAiConfig aiConfig,
        AiComplexityType difficulty, bool isArena)
    {
        var ai = await new AiSettingsFactory(aiConfig.AiPathsByComplexityType, aiConfig.DefaultAiPathByComplexityType)
            .GetSettings(difficulty);
        // This config is optional. If it is missing, counterattacks are disabled and their chance
        // and distances become 0.
        var counterattack = configDataService.GetOrDefault<CounterattackSettings>("counterattack_settings");
        // Units and combat powers of the enemies share the same owner ids as keys, so a power can
        // be matched to its army. A missing chance for the chosen match type also counts as 0.
        return new StartLevelData(levelIndex, level)
        {
            CurrentUnits = player,
            UserCombatPower = combatPowerCalculator.Calculate(player.Values),
            EnemyUnits = enemies,
            EnemiesCombatPower = enemies.ToDictionary(
                army => army.Key, army => combatPowerCalculator.Calculate(army.Value.Values)),
            AiConfigName = ai.Name,
            AiSettingsParameter = new AiSettingsParameter(ai),
            MatchType = isArena ? "arena" : "default",
            IsCounterAttackEnable = counterattack != null && IsCounterattackEnable(counterattack, isArena),
            CounterAttackChance = (isArena ? counterattack?.ArenaLevelsChance : counterattack?.DefaultLevelsChance) ?? 0,
            MinDistanceToCounterattack = counterattack?.MinDistanceToAttack ?? 0,
            MinDistanceBetweenBuildings = counterattack?.MinDistanceBetweenBuildings ?? 0,
        };
    }

    /// <summary>
    /// AfterLevel 0 disables counterattacks altogether instead of allowing them from the start.
    /// With AfterLevel 3, a user at index 2 gets none and one at index 3 does. Arena and default
    /// levels have separate switches but share this threshold.
    /// </summary>
    private bool IsCounterattackEnable(CounterattackSettings settings, bool isArena) =>
        (isArena ? settings.IsArenaLevelsEnable : settings.IsDefaultLevelsEnable)
        && settings.AfterLevel != 0 && userService.Me().CurrentLevelIndex >= settings.AfterLevel;
}
