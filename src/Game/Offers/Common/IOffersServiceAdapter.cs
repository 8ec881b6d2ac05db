using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.Common;

/// <summary>The screens' entry point for buying offers. A bought offer's activity is deactivated.</summary>
public interface IOffersServiceAdapter
{
    /// <summary>Raised for every offer result in the game, after the offer's activity was deactivated.</summary>
    event Action<IOfferResult>? BuyResult;

    /// <summary>The active offer activities by id. Only the adapter changes it.</summary>
    ReactiveDictionary<string, IOfferActivity> Actives { get; }

    void Buy(IOffer offer, string placement, params IParameter[] parameters);

    /// <summary>Buys the concrete offer that the activity fixed when it was activated.</summary>
    void Buy(IOfferActivity activity, string placement, params IParameter[] parameters);
}

/// <summary>Each task completes with the first result for an equal offer, success or failure.</summary>
public static class OffersServiceAdapterExtension
{
    public static Task<IOfferResult> BuyAsync(
        this IOffersServiceAdapter service, IOffer offer, string placement, params IParameter[] parameters) =>
        service.WaitForResult(() => offer, () => service.Buy(offer, placement, parameters));

    public static Task<IOfferResult> BuyAsync(
        this IOffersServiceAdapter service, IOfferActivity activity, string placement, params IParameter[] parameters) =>
        service.WaitForResult(() => activity.Offer, () => service.Buy(activity, placement, parameters));

    private static Task<IOfferResult> WaitForResult(this IOffersServiceAdapter service, Func<IOffer> offer, Action buy) =>
        EventResult.First<IOfferResult>(
            handler => service.BuyResult += handler, handler => service.BuyResult -= handler,
            result => Equals(result.Offer, offer()), buy);
}
