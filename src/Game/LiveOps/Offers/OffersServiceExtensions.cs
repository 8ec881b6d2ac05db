/*
 * Adds awaitable purchases and calls by id or by sequence to the offers service, built only on its
 * public events and methods.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Offers;

public static class OffersServiceExtensions
{
    /// <summary>
    /// Collects the ids into an array first, so a sequence over the catalogue itself is read to its
    /// end before anything is removed.
    /// </summary>
    public static void RemoveOffers(this IOffersService offersService, IEnumerable<IOffer> offers) =>
        offersService.RemoveOffers([.. offers.Select(offer => offer.Id)]);

    /// <summary>Completes with the first result for an equal offer, even if it belongs to an earlier pending purchase.</summary>
    public static Task<IOfferResult> ReceiveAsync(
        this IOffersService service, IOffer offer, string placement, params IParameter[] parameters) =>
        EventResult.First<IOfferResult>(
            handler => service.ReceiveResult += handler,
            handler => service.ReceiveResult -= handler,
            result => Equals(result.Offer, offer),
            () => service.Receive(offer, placement, parameters));

    /// <summary>
    /// An unknown id throws at the call itself, not through the returned task.
    /// </summary>
    public static Task<IOfferResult> ReceiveAsync(
        this IOffersService service, string offerId, string placement, params IParameter[] parameters) =>
        service.ReceiveAsync(service.GetOffer(offerId), placement, parameters);

    /// <summary>
    /// TryGetOffer has already logged the unknown id when this throws.
    /// </summary>
    internal static IOffer GetOffer(this IOffersService service, string offerId) =>
        service.TryGetOffer(offerId, out var offer) ? offer : throw new ArgumentException($"No offer found with id {offerId}");
}
