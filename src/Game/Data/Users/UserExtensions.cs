using Skirmish.Data.Units;

namespace Skirmish.Data.Users;

public static class UserExtensions
{
    /// <summary>Resolves the definition at the record's level, or at level 1 without a record.</summary>
    public static UpgradedUnitData GetUpgradedUnit(this UserUnit? userUnit, UnitData unit, UpgradeUnitsData? upgrades) =>
        unit.GetUpgradedUnit(upgrades, userUnit?.Level ?? 1);

    public static UpgradedUnitData GetUpgradedUnit(this UnitData unit, UpgradeUnitsData? upgrades, int level)
    {
        level = Math.Max(level, 1);
        var autoBattle = unit.AutoBattlerParameters;
        return new UpgradedUnitData(
            unit.Id, unit.Name, level, unit.UnitType, unit.RareType,
            unit.StartParameters.Upgrade(upgrades?.Coefficients, level),
            unit.AdditionalParameters.Upgrade(level),
            autoBattle.BaseParameters.Upgrade(autoBattle.Upgrades, level),
            // The converter logs an unreadable ability and reads it as null.
            [.. autoBattle.Abilities.OfType<IAutoBattlerAbility>().Select(ability => ability.Upgrade(level))])
        {
            AutoBattlerBody = autoBattle.Body,
        };
    }
}
