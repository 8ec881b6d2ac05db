/*
 * Joins the player's selected unit ids with their definitions, upgrade tables and owned progress.
 * The lookups are rebuilt on each call, so nothing goes stale. The selected units must differ in
 * type, or ToDictionary throws.
 */
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.Data.Generation;

public sealed class UserUnitDataFactory(IDataContentService contentService, IUserService userService) : IUserUnitDataFactory
{
    public IReadOnlyDictionary<UnitType, UpgradedUnitData> CreateUnits()
    {
        var user = userService.Me();
        var definitions = contentService.GetUnits().ToDictionary(unit => unit.Id);
        var tables = contentService.GetUpgrades().ToDictionary(table => table.RareType);
        return user.SelectedUserUnits.Select(id => definitions[id]).ToDictionary(
            unit => unit.UnitType, unit => user.AllUserUnits[unit.Id].GetUpgradedUnit(unit, tables[unit.RareType]));
    }
}
