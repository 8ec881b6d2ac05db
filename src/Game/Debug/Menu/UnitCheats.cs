/*
 * Tokens are granted as rewards through the rewards service, after which the user data is
 * synchronised. Raising a unit to its maximum first works out the price from its present level,
 * grants the tokens and coins, and then takes the normal upgrade steps one by one. That way the
 * levels are reached through the user service and not written directly.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Values;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Debug.Menu;

/// <summary>Grants unit tokens and upgrades units.</summary>
public sealed class UnitCheats(
    Db db, IUserService userService, IRewardsService rewardsService, IUnitUpgradeService upgradeService,
    ILocalizationManager localization, CurrencyCheats currencies) : IDeveloperConsole
{
    private const int TokensForOne = 100, TokensForAll = 500;

    public void Build()
    {
        var (units, looks) = (upgradeService.Units.Values, Host.Current.Assets.Get<UnitRaritiesData>("UnitRaritiesData"));
        var all = new ConsoleGroup("Units");
        all.Button("All units +500", () =>
        {
            foreach (var unit in units) AddTokenUnit(unit.Id, TokensForAll);
        });
        all.Button("Max all units", MaxAllUnits);
        // Sorted by rarity, so within each unit type the buttons are created in that order.
        foreach (var unit in units.OrderBy(unit => unit.RareType))
        {
            var (name, color) = (localization.GetLocalizedString(unit.Name), looks.Get(unit.RareType).FieldHeaderColor);
            new ConsoleGroup($"{unit.UnitType}")
                .Button($"<color={color.ToHex()}>{name}</color>", () => AddTokenUnit(unit.Id, TokensForOne));
        }
    }

    private void AddTokenUnit(string id, int amount)
    {
        // The DEBUG tag marks the grant in analytics, and isIap is false because nothing was
        // bought.
        rewardsService.Receive(new TokenReward(amount, id), "", new AnalyticsTagParameter("DEBUG", isIap: false));
        db.SyncUser();
    }

    public void MaxAllUnits()
    {
        foreach (var unit in upgradeService.Units.Values) RaiseToMaxLevel(unit);
    }

    // Grants the exact price of all steps, which the steps then pay.
    private void RaiseToMaxLevel(UnitData unit)
    {
        // An unowned unit starts at 0, so its price covers the first level too.
        var (level, maxLevel) = (GetLevel(unit.Id), upgradeService.Upgrades[unit.RareType].MaxLevel);
        if (level >= maxLevel) return;
        var cost = upgradeService.TargetUnitState(unit.Id, level, maxLevel);
        AddTokenUnit(unit.Id, cost.TokenPrice.Amount);
        currencies.AddCoins(cost.CoinsPrice.Value);
        // The tokens may already have unlocked the unit.
        for (level = GetLevel(unit.Id); level < maxLevel; level++)
            if (!(level == 0 ? userService.TryUpgradeUnitToFirstLevel(unit.Id) : userService.TryUpgradeUnit(unit.Id)).IsUpgraded)
                break;
        // Also reached when a step is refused and the loop stops early, so the levels gained until
        // then are synchronised.
        db.SyncUser();
    }

    /// <summary>
    /// Level 0 means that the user doesn't have the unit. RaiseToMaxLevel uses it to choose the
    /// call for the first level.
    /// </summary>
    private int GetLevel(string id) => userService.Me().AllUserUnits.TryGetValue(id, out var unit) ? unit.Level : 0;
}
