using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Dynamic;

namespace Skirmish.Offers.Activities;

public static class OfferActivityExtensions
{
    /// <summary>The token rewards of the activity's concrete offer; none before its first activation.</summary>
    public static IEnumerable<TokenReward> GetOfferedTokens(this IActivity activity) =>
        activity.GetParameter<OfferParameter>()?.Value?.Rewards.OfType<TokenReward>() ?? [];

    /// <summary>Converts a dynamic template into the offer that the player gets now.</summary>
    public static IOffer GetConcreteOffer(this IOffersService offersService, IOffer baseOffer)
    {
        if (baseOffer is not IDynamicOffer) return baseOffer;
        return offersService.TryGetOffer(baseOffer.Id, out var offer)
            ? offer
            : throw new InvalidOperationException("Can't get dynamic offer");
    }
}
