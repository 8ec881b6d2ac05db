/*
 * Builds computer opponents from the player's current strength and the settings of their
 * difficulty. Create measures the player once, then draws a name, an icon and coefficients for
 * each member and lets the bot profile service generate a squad for the resulting target power.
 * UpgradeUnits later lifts such a squad to a higher target, and IsValid tells whether a stored
 * opponent still fits the content. The methods keep no state of their own, but the random source
 * makes each creation differ.
 */
using Skirmish.Arena.Configs;
using Skirmish.Data;
using Skirmish.Data.Generation;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Conditions;

namespace Skirmish.Arena.Enemies;

/// <summary>Creates opponents whose squads fit the player's strength, and strengthens them.</summary>
public sealed class ArenaEnemyFactory(
    ArenaConfig config, IUserService userService, IUnitUpgradeService unitUpgradeService,
    IProfileIconsStorage iconsStorage, IConditionsService conditionsService, ICombatPowerCalculator combatPowerCalculator,
    IUserGameProfileService userProfiles, IBotGameProfileService botProfiles)
{
    private static RandomSource Random => Host.Current.Random;

    /// <summary>Opponents have different names if there are enough.</summary>
    public IReadOnlyList<ArenaEnemyData> Create(
        IEnumerable<(string Id, EnemyDifficultyType Difficulty)> members, IReadOnlyList<string> nicknames)
    {
        var player = userProfiles.Create(new IUserGameProfileService.Data(HasAccountLevel: true));
        var playerPower = combatPowerCalculator.Calculate(player.ModifiedUnits.Values);
        // The names of the unit types serve here as the ids of the basic units.
        var basicPower = Enum.GetValues<UnitType>().Sum(type => combatPowerCalculator.Calculate(type.ToString(), 1));
        var icons = iconsStorage.GetAll()
            .Where(icon => icon.OpenCondition is { } condition && conditionsService.Check(condition)).ToArray();
        // Shuffled once and then dealt by index, so names repeat only when there are more members
        // than names. With 3 names, the fourth member gets the first name again. Any member needs
        // at least one name in the list.
        var names = nicknames.OrderBy(_ => Random.Value).ToArray();
        return [.. members.Select((member, index) => Create(
            member.Id, member.Difficulty, names[index % names.Length], Random.Pick(icons).IconId, playerPower, basicPower))];
    }

    /// <summary>False if the save is damaged or the content has changed.</summary>
    public bool IsValid(ArenaEnemyData enemy) =>
        !string.IsNullOrEmpty(enemy.Nickname) && Enum.IsDefined(enemy.DifficultyType)
        && iconsStorage.GetAll().Any(icon => icon.IconId == enemy.IconId)
        && enemy.Units is { Length: > 0 } units && units.DistinctBy(unit => unit?.UnitType).Count() == units.Length
        && Array.TrueForAll(units, unit => unit?.Id != null
            && unitUpgradeService.Units.GetValueOrDefault(unit.Id)?.UnitType == unit.UnitType);

    /// <summary>
    /// Raises the units in turn until their combat power reaches the target. When all are at their maximum, a rarer unit of the
    /// same type replaces one of the least rare.
    /// </summary>
    public ArenaEnemyUnitData[] UpgradeUnits(IReadOnlyList<ArenaEnemyUnitData> units, int combatPower)
    {
        // Works on a copy, so the caller's squad stays as it was. The squad must not be empty if
        // the target is above 0.
        var result = units.ToArray();
        var powers = Array.ConvertAll(result, GetPower);
        // The turn goes round by index: four units are raised in the order 1, 2, 3, 0, 1. Units at
        // their maximum are skipped while another can still grow. A squad that already has the
        // target power is returned unchanged, and one without any raise or replacement left ends
        // below it.
        for (var step = 1; powers.Sum() < combatPower; step++)
        {
            var index = step % result.Length;
            if (!IsAtMaximum(result[index])) result[index] = result[index] with { Level = result[index].Level + 1 };
            else if (!Array.TrueForAll(result, IsAtMaximum)) continue;
            else if (FindReplacement(result) is { } rarer)
            {
                // The replaced slot can differ from the one whose turn it is, so the index moves
                // with it and the right power is refreshed below. Finding it by type relies on a
                // squad having one unit per type.
                index = Array.FindIndex(result, unit => unit.UnitType == rarer.UnitType);
                result[index] = rarer;
            }
            else break;
            powers[index] = GetPower(result[index]);
        }
        return result;

        int GetPower(ArenaEnemyUnitData unit) => combatPowerCalculator.Calculate(unit.Id, unit.Level);
    }

    private ArenaEnemyData Create(
        string id, EnemyDifficultyType difficulty, string nickname, string iconId, int playerPower, int basicPower)
    {
        // The config check demands one element per difficulty, so the search finds one.
        var values = Array.Find(config.EnemiesConfig.EnemyCoefficientConfigs, values => values.DifficultyType == difficulty)!;
        var personal = Random.Range(values.MinPersonalCoefficient, values.MaxPersonalCoefficient);
        var minFactor = Random.Range(values.MinMinCombatPowerCoefficient, values.MaxMinCombatPowerCoefficient);
        // The basic units set a floor for weak players. With a minimum factor of 1.5 and a basic
        // power of 400, the floor is 600. A personal coefficient of 0.5 and a combat power
        // coefficient of 1.5 give 750 for a player power of 1000, but 450 for 600, where the floor
        // wins.
        var target = Math.Max(
            (int)(minFactor * basicPower), (int)MathF.Floor(personal * playerPower * values.CombatPowerCoefficient));
        // Only the unit generation gets the scaled target. The profile and StartCombatPower use
        // the full one.
        var generation = new UnitsGenerateParameter(
            userService.Me().SelectedUserUnits, (int)(values.GameProfileConfig!.UnitsCoefficient!.Value * target),
            values.MinRarityCoefficient, values.MaxRarityCoefficient);
        var profile = botProfiles.Create(new ProfileArgs(nickname, iconId, target, generation, values.GameProfileConfig));
        return new ArenaEnemyData(id)
        {
            Nickname = nickname,
            IconId = iconId,
            AccountLevel = profile.AccountLevel,
            Units = [.. profile.BaseUnits.Values.Select(unit => new ArenaEnemyUnitData(unit.Id, unit.UnitType, unit.Level))],
            DifficultyType = difficulty,
            StartCombatPower = target,
            PersonalCoefficient = personal,
            HasVip = Random.Chance(values.VipChancePercent),
        };
    }

    /// <summary>
    /// A stored level above the maximum also counts as being there. The id must exist in the
    /// content, which IsValid checks for stored units.
    /// </summary>
    private bool IsAtMaximum(ArenaEnemyUnitData unit) =>
        unit.Level >= unitUpgradeService.Upgrades[unitUpgradeService.Units[unit.Id].RareType].MaxLevel;

    /// <summary>Returns null if the squad already has the rarest unit of each type.</summary>
    private ArenaEnemyUnitData? FindReplacement(IEnumerable<ArenaEnemyUnitData> squad)
    {
        // Starts with the least rare unit, so the weakest slot is renewed first. The new unit can
        // be more than one rarity higher and begins at level 1, so the squad may lose power until
        // further steps raise it.
        foreach (var unit in squad.Select(unit => unitUpgradeService.Units[unit.Id]).OrderBy(unit => unit.RareType))
        {
            var rarer = unitUpgradeService.Units.Values
                .Where(other => other.UnitType == unit.UnitType && other.RareType > unit.RareType).ToArray();
            if (rarer.Length > 0) return new ArenaEnemyUnitData(Random.Pick(rarer).Id, unit.UnitType, Level: 1);
        }
        return null;
    }
}
