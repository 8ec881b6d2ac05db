/*
 * Adds buttons that grant unit tokens, and one that raises all units to their highest level. The
 * level is not written directly: RaiseToMaxLevel grants the tokens and coins for the whole way and
 * then makes the upgrade calls one by one, so each step pays its price as usual.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Values;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Debug.Menu;

public sealed partial class DebugRenderer
{
    private const int TokensForOne = 100, TokensForAll = 500;

    private void BuildUnits()
    {
        var units = unitUpgradeService.Units.Values;
        var looks = Host.Current.Assets.Get<UnitRaritiesData>("UnitRaritiesData");
        var all = new ConsoleGroup("Units");
        all.Button("All units +500", () =>
        {
            foreach (var unit in units) AddTokenUnit(unit.Id, TokensForAll);
        });
        all.Button("Max all units", () => MaxAllUnits(units));
        foreach (var unit in units.OrderBy(unit => unit.RareType))
        {
            var name = localizationManager.GetLocalizedString(unit.Name);
            var color = looks.Get(unit.RareType).FieldHeaderColor;
            new ConsoleGroup($"{unit.UnitType}")
                .Button($"<color={color.ToHex()}>{name}</color>", () => AddTokenUnit(unit.Id, TokensForOne));
        }
    }

    private void AddTokenUnit(string id, int amount)
    {
        rewardsService.Receive(new TokenReward(amount, id), "", new AnalyticsTagParameter("DEBUG", isIap: false));
        database.SyncUser();
    }

    public void MaxAllUnits(IEnumerable<UnitData> units)
    {
        foreach (var unit in units) RaiseToMaxLevel(unit);
    }

    // Grants the exact price of all steps, which the steps then pay.
    private void RaiseToMaxLevel(UnitData unit)
    {
        var (level, maxLevel) = (GetLevel(unit.Id), unitUpgradeService.Upgrades[unit.RareType].MaxLevel);
        if (level >= maxLevel) return;
        // Priced from the level before the grant, because the grant itself can change the level.
        var cost = unitUpgradeService.TargetUnitState(unit.Id, level, maxLevel);
        AddTokenUnit(unit.Id, cost.TokenPrice.Amount);
        AddCoins(cost.CoinsPrice.Value);
        // The tokens may already have unlocked the unit.
        for (level = GetLevel(unit.Id); level < maxLevel; level++)
            if (!(level == 0 ? userService.TryUpgradeUnitToFirstLevel(unit.Id) : userService.TryUpgradeUnit(unit.Id)).IsUpgraded)
                break;
        // Also reached when an upgrade is refused and the loop stops early, so the steps that
        // succeeded are synced.
        database.SyncUser();
    }

    /// <summary>
    /// A unit without an entry for the user has level 0, for which RaiseToMaxLevel makes the
    /// first-level call before the ordinary upgrades.
    /// </summary>
    private int GetLevel(string id) => userService.Me().AllUserUnits.TryGetValue(id, out var unit) ? unit.Level : 0;
}
