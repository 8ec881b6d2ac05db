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
        var basicPower = Enum.GetValues<UnitType>().Sum(type => combatPowerCalculator.Calculate(type.ToString(), 1));
        var icons = iconsStorage.GetAll()
            .Where(icon => icon.OpenCondition is { } condition && conditionsService.Check(condition)).ToArray();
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
    /// Raises the units in turn until their combat power reaches the target. When all are at their maximum, another unit of the
    /// same type replaces one.
    /// </summary>
    public ArenaEnemyUnitData[] UpgradeUnits(IReadOnlyList<ArenaEnemyUnitData> units, int combatPower)
    {
        var result = units.ToArray();
        var powers = Array.ConvertAll(result, unit => combatPowerCalculator.Calculate(unit.Id, unit.Level));
        // Enough steps to take every unit through the levels of all rarities; the target can be out of reach.
        var maxSteps = result.Length * unitUpgradeService.Upgrades.Values.Sum(table => table.MaxLevel);
        for (var step = 1; step <= maxSteps && powers.Sum() < combatPower; step++)
        {
            var index = step % result.Length;
            var unit = result[index];
            if (!IsAtMaximum(unit))
            {
                result[index] = unit = unit with { Level = unit.Level + 1 };
                powers[index] = combatPowerCalculator.Calculate(unit.Id, unit.Level);
            }
            if (!Array.TrueForAll(result, IsAtMaximum)) continue;
            if (unitUpgradeService.Units[unit.Id].RareType == unitUpgradeService.Upgrades.Keys.Max()) break;
            var sameType = unitUpgradeService.Units.Values.Where(other => other.UnitType == unit.UnitType).ToArray();
            result[index] = new ArenaEnemyUnitData(Random.Pick(sameType).Id, unit.UnitType, 1);
        }
        return result;
    }

    private ArenaEnemyData Create(
        string id, EnemyDifficultyType difficulty, string nickname, string iconId, int playerPower, int basicPower)
    {
        var values = Array.Find(config.EnemiesConfig.EnemyCoefficientConfigs, values => values.DifficultyType == difficulty)!;
        var personal = Random.Range(values.MinPersonalCoefficient, values.MaxPersonalCoefficient);
        var minFactor = Random.Range(values.MinMinCombatPowerCoefficient, values.MaxMinCombatPowerCoefficient);
        var target = Math.Max(
            (int)(minFactor * basicPower), (int)MathF.Floor(personal * playerPower * values.CombatPowerCoefficient));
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

    private bool IsAtMaximum(ArenaEnemyUnitData unit) =>
        unit.Level >= unitUpgradeService.Upgrades[unitUpgradeService.Units[unit.Id].RareType].MaxLevel;
}
