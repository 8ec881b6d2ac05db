/*
 * Converts a template into an offer of the tokens and coins for raising an owned unit by several
 * levels. GetTargets finds the units that can be upgraded, Convert chooses one by name or by
 * rotation, and CreateRewards works out the amounts from the unit's level and the coefficients of
 * its rarity.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Parameters;
using Skirmish.Offers.Common;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Dynamic;

public sealed class UpgradeUnitDynamicOfferProcessor(
    IUserService userService, IUnitUpgradeService unitUpgradeService, IRepositoryService repositoryService)
    : IDynamicOfferProcessor<UpgradeUnitDynamicOffer>
{
    private readonly PriorityRewardRepositorieses rotations =
        new(repositoryService.Inner("offers_data").Inner("upgrade_pack").Build());

    public bool CanReceive(UpgradeUnitDynamicOffer data) => GetTargets(data).Count > 0;

    /// <summary>
    /// A <see cref="StringParameter"/> names the unit. If that unit cannot be upgraded, the template is returned unconverted.
    /// </summary>
    public IOffer Convert(UpgradeUnitDynamicOffer data, IOffer baseOffer, params IParameter[] parameters)
    {
        var targets = GetTargets(data);
        // A named unit bypasses the rotation, so its turn order stays untouched, and the
        // template's own rewards are left out.
        if (parameters.OfType<StringParameter>().FirstOrDefault() is { } named)
            return targets.Find(target => target.Unit.Id == named.Value) is { } target ? CreateOffer(target, []) : baseOffer;
        // The first type in turn that has a target wins, and within it the rarest unit.
        foreach (var type in rotations.Rotate(data.Id, data.Priority))
            if (targets.Where(target => target.Unit.UnitType == type).MaxBy(target => target.Unit.RareType) is { } rarest)
                return CreateOffer(rarest, baseOffer.Rewards);
        throw new InvalidOperationException("Don't have any units for upgrade");

        CommonOffer CreateOffer(Target target, IReward[] extraRewards) =>
            new(baseOffer.Id, baseOffer.GetPrice(target.Unit.RareType), [.. CreateRewards(target), .. extraRewards]);
    }

    private List<Target> GetTargets(UpgradeUnitDynamicOffer offer)
    {
        // A unit qualifies if it is owned, below its maximum level and of a rarity for which the
        // template has coefficients.
        var ownedUnits = userService.Me().UserUnits;
        return
        [
            .. from unit in unitUpgradeService.Units.Values
               let owned = ownedUnits.GetValueOrDefault(unit.Id)
               let coefficients = offer.GetCoefficients(unit.RareType)
               where owned != null && coefficients != null && !unitUpgradeService.CurrentUnitState(owned).IsMaxLevel
               select new Target(unit, owned.Level, coefficients),
        ];
    }

    private IReward[] CreateRewards(Target target)
    {
        var (unit, level, (_, max, min)) = target;
        // Counts the steps from level 1 to one below the maximum, the last level that can still be
        // upgraded.
        var levelRange = unitUpgradeService.Upgrades[unit.RareType].MaxLevel - 2;
        // Falls evenly from max to min as the level rises. With a MaxLevel of 12, max 5 and min 1,
        // a unit at level 4 gets 5 - 0.4 * 3 = 3.8 levels. A range of zero would divide by zero,
        // so max is used.
        var levels = levelRange > 0 ? max - (max - min) / levelRange * (level - 1) : max;
        var whole = (int)levels;
        // The whole levels are priced exactly and the rest as a share of the level after them: for
        // 3.8 levels from level 4, the cost of 4 to 7 plus 0.8 of the cost of 7 to 8.
        var steps = unitUpgradeService.TargetUnitState(unit.Id, level, level + whole);
        var next = unitUpgradeService.TargetUnitState(unit.Id, level + whole, level + whole + 1);
        return
        [
            new TokenReward(steps.TokenPrice.Amount + Fraction(next.TokenPrice.Amount), unit.Id),
            new CoinReward(steps.CoinsPrice.Value + Fraction(next.CoinsPrice.Value)),
        ];

        // Rounds to the nearest integer: 0.8 of a cost of 11 is 8.8 and gives 9.
        int Fraction(int cost) => (int)((levels - whole) * cost + 0.5f);
    }

    private sealed record Target(UnitData Unit, int Level, UnitUpgradeCoefficientsByRateType Coefficients);
}
