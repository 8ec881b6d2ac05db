/*
 * Puts units into the squad and raises their levels. Both upgrade methods check the unit and its
 * price, then pass the costs as negative rewards to UpgradeUnit, so payments take the same path as
 * income. A successful swap or upgrade ends with a check whether the enemies' power must be reset.
 */
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;

namespace Skirmish.Data.Users;

public sealed partial class UserService
{
    private static IUnitUpgradeService Upgrades => DataServiceFactory.UnitUpgradeService;

    public UseUnitResult TryUseUnit(string id)
    {
        var user = Me();
        var squad = user.selectedUserUnits;
        if (FindUnit(user, id) is not { Level: > 0 } || squad.Contains(id)) return new UseUnitResult(false);

        // The lookup needs each squad id to be known to the content, which the repair at start-up
        // ensures; FindUnit has checked the new id.
        Predicate<string> hasSameType = other => Upgrades.Units[other].UnitType == Upgrades.Units[id].UnitType;
        var replacedId = squad.Find(hasSameType) ?? "";
        ReplaceOrAdd(squad, hasSameType, id);
        Save(user);
        // Must follow the save, because the squad's power is computed from the current record.
        TryZeroingCombatPower();
        return new UseUnitResult(true, id, replacedId);
    }

    public (bool IsUpgraded, IReadOnlyList<IClientReward> Rewards) TryUpgradeUnit(string id)
    {
        if (FindUnit(Me(), id) is not { Level: > 0 } unit) return (false, []);
        var state = Upgrades.CurrentUnitState(unit);
        if (!state.CanUpgrade()) return (false, []);

        var (coins, tokens) = (new CoinReward(-state.CoinsPrice.Value), new TokenReward(-state.TokenPrice.Amount, id));
        UpgradeUnit(id, tokens, coins, state.ExpReward);
        return (true, [coins, tokens, state.ExpReward]);
    }

    public (bool IsUpgraded, IReadOnlyList<IClientReward> Rewards) TryUpgradeUnitToFirstLevel(string id)
    {
        // Needs an existing record at level 0, which the first token reward creates; without one
        // the result is false.
        if (FindUnit(Me(), id) is not { Level: < 1 } unit) return (false, []);
        var state = Upgrades.CurrentUnitState(unit);
        if (!state.IsEnoughTokens()) return (false, []);

        IClientReward[] changes = [new TokenReward(-state.TokenPrice.Amount, id), state.ExpReward];
        UpgradeUnit(id, changes);
        return (true, changes);
    }

    /// <summary>Returns null if the player has no record of the unit, or the content no longer defines it.</summary>
    private static UserUnit? FindUnit(User user, string id) =>
        Upgrades.Units.ContainsKey(id) ? user.allUserUnits.units.Find(unit => unit.Id == id) : null;

    private void UpgradeUnit(string id, params IClientReward[] changes)
    {
        // Each AddReward saves a new version of the record, so the copy below is taken after the
        // loop. A copy taken earlier would undo the payments when saved.
        foreach (var change in changes) AddReward(change, Constants.EconomicPlacements.UPGRADE_UNIT);
        var user = Me();
        var unit = FindUnit(user, id)!;
        unit.Level++;
        Save(user);
        TryZeroingCombatPower();
        unitsAnalytics.TrackUpgrade(unit.GetUnitAnalyticsData(user.selectedUserUnits.Contains(id)));
    }
}
