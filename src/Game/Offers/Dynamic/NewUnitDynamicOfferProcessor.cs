/*
 * Converts a template into an offer with enough tokens to unlock a unit the player does not own.
 * CanReceive and Convert both rely on GetCandidates, which picks the unowned units of one type at
 * a target rarity. Convert also advances the stored rotation, so repeated conversions can yield
 * different units.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Startup;
using Skirmish.Offers.Common;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.Offers.Dynamic;

public sealed class NewUnitDynamicOfferProcessor(
    IUserService userService, IUnitUpgradeService unitUpgradeService, IConfigDataService configDataService,
    IRepositoryService repositoryService) : IDynamicOfferProcessor<NewUnitDynamicOffer>, IInitializable
{
    private const RareType HighestRarity = RareType.Relic;

    /// <summary>
    /// Keeps, per offer id, the turn of the unit types and a cursor within each type.
    /// </summary>
    private readonly PriorityRewardRepositorieses rotations =
        new(repositoryService.Inner("offers_data").Inner("unit_pack").Build());
    /// <summary>
    /// Stays at its defaults until Initialize has read the configuration.
    /// </summary>
    private MetaConfig metaConfig = new();

    public void Initialize() => metaConfig = configDataService.GetOrDefault<MetaConfig>(META_CONFIG) ?? new();

    public bool CanReceive(NewUnitDynamicOffer data)
    {
        var user = userService.Me();
        return Enum.GetValues<UnitType>().Any(type => GetCandidates(data, user, type).Length > 0);
    }

    public IOffer Convert(NewUnitDynamicOffer data, IOffer baseOffer, params IParameter[] parameters)
    {
        var unit = FindUnit(data);
        var tokens = new TokenReward(unitUpgradeService.GetUnlockTokens(unit.Id), unit.Id);
        return new CommonOffer(baseOffer.Id, baseOffer.GetPrice(unit.RareType), [.. baseOffer.Rewards, tokens]);
    }

    private UnitData FindUnit(NewUnitDynamicOffer offer)
    {
        var user = userService.Me();
        foreach (var type in rotations.Rotate(offer.Id, offer.Priority))
        {
            var candidates = GetCandidates(offer, user, type);
            // A type without candidates is passed over in favour of the next in the rotation.
            if (candidates.Length == 0) continue;
            var cursors = rotations.GetTypeIndexes(offer.Id);
            var cursor = cursors.GetValueOrDefault(type);
            cursors[type] = cursor + 1;
            // The cursor grows without wrapping and the remainder keeps it in range, even if the
            // number of candidates has changed: cursor 4 with 3 candidates gives index 1.
            return candidates[cursor % candidates.Length];
        }
        throw new InvalidOperationException("Target unit not found");
    }

    private UnitData[] GetCandidates(NewUnitDynamicOffer offer, User user, UnitType type)
    {
        var byOwned = unitUpgradeService.Units.Values.Where(unit => unit.UnitType == type)
            .ToLookup(unit => user.UserUnits.ContainsKey(unit.Id));
        // A player with no unit of this type counts as having a Common one.
        var best = byOwned[true].Select(unit => unit.RareType).DefaultIfEmpty(RareType.Common).Max();
        // With a best unit two rarities below Relic, a MinDeltaRarity of 2 gives no candidates,
        // while 1 lets the type through.
        if (HighestRarity - best <= offer.MinDeltaRarity) return [];
        // Capped, so a large AddRarity targets the highest rarity instead of a value beyond it.
        var target = (RareType)Math.Min((int)best + offer.AddRarity, (int)HighestRarity);
        return [.. byOwned[false].Where(unit => unit.RareType == target && !metaConfig.CantFindFirstTokens.Contains(unit.Id))];
    }
}
