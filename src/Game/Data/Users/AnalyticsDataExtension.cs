/*
 * Builds the values that analytics events carry: a number for the kind of price, and JSON
 * snapshots of one unit or of the player's collection. Both snapshots use ConvertToAnalyticsData,
 * which joins the saved level and tokens with the name, type and rarity from the content.
 */
using Newtonsoft.Json;
using Skirmish.Data.Prices;
using Skirmish.Data.Units;

namespace Skirmish.Data.Users;

public static class AnalyticsDataExtension
{
    /// <summary>
    /// A null price matches no type pattern, so it gives 2, like a price type without its own arm.
    /// </summary>
    public static int GetIncomeSource(this IPrice? price) => price switch
    {
        FreePrice => 0,
        AdsPrice => 1,
        DiamondsPrice => 3,
        InAppPrice => 4,
        _ => 2,
    };

    public static Dictionary<string, object> ConvertToAnalyticsData(this UserUnit userUnit, UnitData unitData, bool isSelected) =>
        new()
        {
            ["name"] = unitData.Name,
            ["type"] = (int)unitData.UnitType,
            ["rarity"] = (int)unitData.RareType,
            ["lvl"] = userUnit.Level,
            ["count"] = userUnit.Tokens,
            ["isSelected"] = isSelected,
        };

    public static string GetUnitAnalyticsData(this UserUnit userUnit, bool isSelected)
    {
        // First throws if the content lacks the unit, so pass only units that the content defines.
        var definition = DataServiceFactory.ContentService.GetUnits().First(unit => unit.Id == userUnit.Id);
        return JsonConvert.SerializeObject(userUnit.ConvertToAnalyticsData(definition, isSelected));
    }

    /// <summary>Leaves out units that the content no longer defines.</summary>
    public static string GetUnitsCollectionAnalyticsData(this IUserService userService)
    {
        var user = userService.Me();
        return JsonConvert.SerializeObject(
            from unit in user.allUserUnits.Units
            join definition in DataServiceFactory.ContentService.GetUnits() on unit.Id equals definition.Id
            select unit.ConvertToAnalyticsData(definition, user.SelectedUserUnits.Contains(unit.Id)));
    }
}
