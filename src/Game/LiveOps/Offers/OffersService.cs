/*
 * Keeps the offers by id and sends each call to the processor registered for the offer's runtime
 * type. Processors must be registered before offers of their type are checked or bought, and
 * Initialize must run before the configured offers can be found by id. Receive returns nothing:
 * the outcome comes back through the processor's event, which this class passes on as its own
 * ReceiveResult.
 */
using System.Diagnostics.CodeAnalysis;
using Skirmish.Data;
using Skirmish.Framework;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Offers;

public class OffersService(IOffersConfig offersConfig) : IOffersService
{
    private readonly ProcessorsRegistry<IOfferProcessor> processorsRegistry = new();

    public event Action<IOffer, string>? ReceiveAttempt;
    public event Action<IOfferResult>? ReceiveResult;
    public event Action? OffersChanged;

    public IOffersConfig Config => offersConfig;
    public Dictionary<string, IOffer> Offers { get; private set; } = [];

    /// <summary>
    /// Builds a new dictionary, so a reference to the old one goes stale, and offers added by
    /// SetOffers are dropped. A duplicate id throws, which leaves the old catalogue in place.
    /// OffersChanged is not raised.
    /// </summary>
    public void Initialize() => Offers = (Config.Offers ?? []).ToDictionary(offer => offer.Id);

    public void SetOffers(params IOffer[] offers)
    {
        // An offer with a known id replaces the old one. The event follows once for the whole
        // batch, when the catalogue is complete.
        foreach (var offer in offers) Offers[offer.Id] = offer;
        OffersChanged?.Invoke();
    }

    public void RemoveOffers(params string[] offerIds)
    {
        foreach (var id in offerIds) Offers.Remove(id);
        OffersChanged?.Invoke();
    }

    public bool IsAvailable(IOffer offer) => GetProcessor(offer).IsAvailable(offer);

    public bool IsAvailable(string offerId) => TryGetOffer(offerId, out var offer) && IsAvailable(offer);

    public bool TryGetOffer(string offerId, [MaybeNullWhen(false)] out IOffer offer, params IParameter[] parameters)
    {
        if (Offers.TryGetValue(offerId, out offer)) return true;
        DevLog.LogException(new KeyNotFoundException($"No offer with id {offerId}"));
        return false;
    }

    public bool TryGetOffer<T>(string offerId, [MaybeNullWhen(false)] out T offer, params IParameter[] parameters)
        where T : IOffer
    {
        offer = default;
        if (!TryGetOffer(offerId, out var found, parameters)) return false;
        // The id exists but holds another kind of offer, so this is logged as a cast error, and
        // the out value stays at its default.
        if (found is not T typed)
        {
            DevLog.LogException(new InvalidCastException($"Offer with id {offerId} is not of type {typeof(T).Name}"));
            return false;
        }
        offer = typed;
        return true;
    }

    public bool CanReceive(IOffer offer, string placement, params IParameter[] parameters) =>
        GetProcessor(offer).CanReceive(offer, placement, parameters);

    public bool CanReceive(string offerId, string placement, params IParameter[] parameters) =>
        TryGetOffer(offerId, out var offer, parameters) && CanReceive(offer, placement, parameters);

    public void Receive(string offerId, string placement, params IParameter[] parameters) =>
        Receive(this.GetOffer(offerId), placement, parameters);

    public void Receive(IOffer offer, string placement, params IParameter[] parameters)
    {
        // The processor is looked up first, so a null offer throws before ReceiveAttempt announces
        // a purchase.
        var processor = GetProcessor(offer);
        ReceiveAttempt?.Invoke(offer, placement);
        processor.Receive(offer, placement, parameters);
    }

    public void Register<T>(T processor) where T : IOfferProcessor
    {
        // Subscribes only if the registry accepts the processor, which ties the event handler to
        // the registration. Unregister undoes both under the same condition.
        if (processorsRegistry.Register(processor.OfferType, processor)) processor.ReceiveResult += OnReceiveResult;
    }

    public void Unregister<T>(T processor) where T : IOfferProcessor
    {
        if (processorsRegistry.Unregister(processor.OfferType)) processor.ReceiveResult -= OnReceiveResult;
    }

    /// <summary>
    /// The key is the runtime type, not the type the caller declared, and matches the OfferType
    /// used in Register.
    /// </summary>
    public IOfferProcessor GetProcessor(IOffer offer) =>
        processorsRegistry.Get(offer?.GetType() ?? throw new ArgumentNullException(null, "Offer 'offer' is null"));

    /// <summary>
    /// Passes on results of registered processors, including those of purchases that finish outside
    /// a Receive call.
    /// </summary>
    private void OnReceiveResult(IOfferResult result) => ReceiveResult.InvokeIsolated(result);
}
