/*
 * Adds tokens of one unowned unit to the template's rewards and keeps its price as it is.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Parameters;
using Skirmish.Offers.Common;

namespace Skirmish.Offers.Dynamic;

public sealed class PriorityUnitDynamicOfferProcessor(IUserService userService) : IDynamicOfferProcessor<PriorityUnitDynamicOffer>
{
    public bool CanReceive(PriorityUnitDynamicOffer data) => GetUnownedIds(data).Any();

    public IOffer Convert(PriorityUnitDynamicOffer data, IOffer baseOffer, params IParameter[] parameters) => new CommonOffer(
        baseOffer.Id, baseOffer.Price, [.. baseOffer.Rewards, new TokenReward(data.Amount, GetUnownedIds(data).First())]);

    /// <summary>
    /// Except keeps the order of the list, so the first id has the highest priority. The result is
    /// empty once the player owns them all, and First in Convert would then throw.
    /// </summary>
    private IEnumerable<string> GetUnownedIds(PriorityUnitDynamicOffer offer) =>
        offer.Priority.Except(userService.Me().UserUnits.Keys);
}
