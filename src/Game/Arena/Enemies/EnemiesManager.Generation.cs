/*
 * Generates the opponents that EnemiesManager stores and works out their stronger squads.
 * CreateEnemies measures the player and hands each missing member to CreateEnemy, which draws the
 * coefficients, sets a target power and has a bot profile generated for it. UpgradeUnits then
 * raises a squad towards a growing target, and IsValid decides which stored opponents can be kept.
 * All of them rely on the unit, upgrade and difficulty lookups built with the manager, and the
 * names must have been loaded by Initialize first.
 */
using Skirmish.Data;
using Skirmish.Data.Generation;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.Arena.Enemies;

// Creates opponents whose squads fit the player's strength, and strengthens them.
public sealed partial class EnemiesManager
{
    private static RandomSource Random => Host.Current.Random;

    /// <summary>
    /// Raises the units in turn until their combat power reaches the target. When all are at their maximum, a rarer unit of the
    /// same type replaces one of the least rare.
    /// </summary>
    public ArenaEnemyUnitData[] UpgradeUnits(IReadOnlyList<ArenaEnemyUnitData> units, int combatPower)
    {
        // The stored squad is not touched; the caller has to save the returned one.
        var result = units.ToArray();
        var powers = Array.ConvertAll(result, GetPower);
        // Step 1 raises the second unit, and the first has its turn when the step equals the
        // squad's size. One level is added per turn, so the result can exceed the target by what
        // the last level brought. The loop ends early only when all units are at their maximum and
        // no rarer one exists.
        for (var step = 1; powers.Sum() < combatPower; step++)
        {
            var index = step % result.Length;
            if (!IsAtMaximum(result[index])) result[index] = result[index] with { Level = result[index].Level + 1 };
            else if (!Array.TrueForAll(result, IsAtMaximum)) continue;
            else if (FindReplacement(result) is { } rarer)
            {
                // Each type occurs once in a valid squad, so the type identifies the slot. Without
                // the new index, the refresh below would recompute another unit's power.
                index = Array.FindIndex(result, unit => unit.UnitType == rarer.UnitType);
                result[index] = rarer;
            }
            else break;
            // Only the changed unit is recalculated; the other powers stay cached.
            powers[index] = GetPower(result[index]);
        }
        return result;

        int GetPower(ArenaEnemyUnitData unit) => combatPowerCalculator.Calculate(unit.Id, unit.Level);
    }

    /// <summary>Opponents have different names if there are enough.</summary>
    private IEnumerable<ArenaEnemyData> CreateEnemies(IEnumerable<(string Id, EnemyDifficultyType Difficulty)> members)
    {
        var player = userGameProfileService.Create(new IUserGameProfileService.Data(HasAccountLevel: true));
        var playerPower = combatPowerCalculator.Calculate(player.ModifiedUnits.Values);
        var names = usernames.OrderBy(_ => Random.Value).ToArray();
        // The sequence is lazy and draws random values as it is read, so it must be read only
        // once. A second pass would create different opponents.
        return members.Select((member, index) =>
            CreateEnemy(member.Id, member.Difficulty, names[index % names.Length], playerPower));
    }

    private int GetMinCombatPower() => Enum.GetNames<UnitType>().Sum(id => combatPowerCalculator.Calculate(id, 1));

    /// <summary>
    /// Only icons whose condition exists and is met are drawn. The default keeps the list from
    /// being empty for a player who meets none.
    /// </summary>
    private string GenerateIconId() => Random.Pick([.. profileIconsStorage.GetAll()
        .Where(icon => icon.OpenCondition is { } condition && conditionsService.Check(condition))
        .DefaultIfEmpty(profileIconsStorage.Get(""))]).IconId;

    /// <summary>False if the save is damaged or the content has changed.</summary>
    private bool IsValid(ArenaEnemyData enemy) =>
        !string.IsNullOrEmpty(enemy.Nickname) && Enum.IsDefined(enemy.DifficultyType)
        && profileIconsStorage.GetAll().Any(icon => icon.IconId == enemy.IconId)
        && enemy.Units is { Length: > 0 } units && units.DistinctBy(unit => unit?.UnitType).Count() == units.Length
        && Array.TrueForAll(units, unit => unit?.Id != null
            && allUnits.GetValueOrDefault(unit.Id)?.UnitType == unit.UnitType);

    private ArenaEnemyData CreateEnemy(string id, EnemyDifficultyType difficulty, string nickname, int playerPower)
    {
        // The personal coefficient drawn below has two uses: it scales the target power now, and
        // it is stored to scale the opponent's points for the whole season.
        var values = difficultyConfigs[difficulty];
        var iconId = GenerateIconId();
        var personal = Random.Range(values.MinPersonalCoefficient, values.MaxPersonalCoefficient);
        var minFactor = Random.Range(values.MinMinCombatPowerCoefficient, values.MaxMinCombatPowerCoefficient);
        // The larger value wins. With a floor of 600, a player share of 450 gives 600, and one of
        // 750 gives 750.
        var target = Math.Max(
            (int)(minFactor * GetMinCombatPower()), (int)MathF.Floor(personal * playerPower * values.CombatPowerCoefficient));
        var generation = new UnitsGenerateParameter(
            userService.Me().SelectedUserUnits, (int)(values.GameProfileConfig!.UnitsCoefficient!.Value * target),
            values.MinRarityCoefficient, values.MaxRarityCoefficient);
        // The profile decides the account level and the squad. The target is stored beside them,
        // because later growth is calculated from it and not from the power that the squad really
        // has.
        var profile = gameProfileService.Create(new ProfileArgs(nickname, iconId, target, generation, values.GameProfileConfig));
        return new ArenaEnemyData(
            id, nickname, profile.AccountLevel,
            [.. profile.BaseUnits.Values.Select(unit => new ArenaEnemyUnitData(unit.Id, unit.UnitType, unit.Level))],
            difficulty, iconId, target, personal, HasVip: Random.Chance(values.VipChancePercent));
    }

    private bool IsAtMaximum(ArenaEnemyUnitData unit) => unit.Level >= upgrades[allUnits[unit.Id].RareType].MaxLevel;

    /// <summary>Returns null if the squad already has the rarest unit of each type.</summary>
    private ArenaEnemyUnitData? FindReplacement(IEnumerable<ArenaEnemyUnitData> squad)
    {
        // Goes from the least to the most rare unit and stops at the first type that has something
        // rarer, so a type already at its rarest is passed over.
        foreach (var unit in squad.Select(unit => allUnits[unit.Id]).OrderBy(unit => unit.RareType))
        {
            var rarer = allUnits.Values
                .Where(other => other.UnitType == unit.UnitType && other.RareType > unit.RareType).ToArray();
            if (rarer.Length > 0) return new ArenaEnemyUnitData(Random.Pick(rarer).Id, unit.UnitType, Level: 1);
        }
        return null;
    }
}
