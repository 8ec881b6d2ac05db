/*
 * Lets callers that know only IOffer use a processor written for one offer type. The generic
 * interface implements the untyped methods itself: each casts the offer and forwards to the typed
 * overload, so an implementer writes the typed methods, the event and Dispose. OfferType tells the
 * offers service under which type to register the processor.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Offers;

/// <summary>Carries out purchases of one concrete offer type.</summary>
public interface IOfferProcessor : IDisposable
{
    Type OfferType { get; }
    event Action<IOfferResult>? ReceiveResult;
    bool IsAvailable(IOffer offer);
    bool CanReceive(IOffer offer, string placement, params IParameter[] parameters);
    void Receive(IOffer offer, string placement, params IParameter[] parameters);
}

public interface IOfferProcessor<T> : IOfferProcessor where T : IOffer
{
    Type IOfferProcessor.OfferType => typeof(T);

    bool IOfferProcessor.IsAvailable(IOffer offer) => IsAvailable(Cast(offer));

    bool IOfferProcessor.CanReceive(IOffer offer, string placement, params IParameter[] parameters) =>
        CanReceive(Cast(offer), placement, parameters);

    void IOfferProcessor.Receive(IOffer offer, string placement, params IParameter[] parameters) =>
        Receive(Cast(offer), placement, parameters);

    bool IsAvailable(T offer);
    bool CanReceive(T offer, string placement, params IParameter[] parameters);
    void Receive(T offer, string placement, params IParameter[] parameters);

    /// <summary>
    /// A null offer fails the type test too, so it ends in the same ArgumentException.
    /// </summary>
    private static T Cast(IOffer offer) =>
        offer is T typed ? typed : throw new ArgumentException($"Offer {offer} is not of type {typeof(T).Name}");
}
