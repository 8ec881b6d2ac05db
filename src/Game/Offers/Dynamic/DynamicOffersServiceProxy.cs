/*
 * Puts offer templates in front of the inner offers service. SetOffers separates templates from
 * ordinary offers, and TryGetOffer turns a template into a concrete offer through the processor
 * registered for its type, then stores the result in the inner service under the same id. Checks
 * and receipts by id therefore find the converted offer once a lookup has made one. A template's
 * processor must be registered with RegisterDynamic before the template can be converted. Events,
 * configuration and ordinary processors go straight to the inner service.
 */
using System.Diagnostics.CodeAnalysis;
using Skirmish.Data;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Offers.Dynamic;

/// <summary>Decorates the offers service: keeps the dynamic templates and converts one whenever its id is looked up.</summary>
public sealed class DynamicOffersServiceProxy(IOffersService inner) : IDynamicOffersService
{
    /// <summary>
    /// Templates by offer id; their converted offers live in the inner service under the same id.
    /// </summary>
    private readonly Dictionary<string, IDynamicOffer> dynamicOffers = [];
    private readonly ProcessorsRegistry<IDynamicOfferProcessor> dynamicProcessorsRegistry = new();
    private bool isInitialized;

    public event Action<IOffer, string>? ReceiveAttempt
    {
        add => inner.ReceiveAttempt += value;
        remove => inner.ReceiveAttempt -= value;
    }

    public event Action<IOfferResult>? ReceiveResult
    {
        add => inner.ReceiveResult += value;
        remove => inner.ReceiveResult -= value;
    }

    public event Action? OffersChanged
    {
        add => inner.OffersChanged += value;
        remove => inner.OffersChanged -= value;
    }

    public IOffersConfig Config => inner.Config;

    public Dictionary<string, IOffer> Offers => inner.Offers;

    /// <summary>Only the first call has an effect; another would drop the offers added since.</summary>
    public void Initialize()
    {
        if (!isInitialized) inner.Initialize();
        isInitialized = true;
    }

    public void SetOffers(params IOffer[] offers)
    {
        foreach (var template in offers.OfType<IDynamicOffer>()) dynamicOffers[template.Id] = template;
        // The filter goes by id, so an ordinary offer that shares its id with a template is left
        // out too. TryGetOffer calls the inner service directly, which gets its converted offer
        // past this filter.
        inner.SetOffers([.. offers.Where(offer => !dynamicOffers.ContainsKey(offer.Id))]);
    }

    public void RemoveOffers(params string[] offerIds)
    {
        // A template and its converted offer share an id, so both places have to be cleared.
        foreach (var id in offerIds) dynamicOffers.Remove(id);
        inner.RemoveOffers(offerIds);
    }

    public bool IsAvailable(IOffer offer) => inner.IsAvailable(offer);

    public bool IsAvailable(string offerId) => GetOffer(offerId) is { } offer && IsAvailable(offer);

    /// <summary>Builds a new concrete offer on every lookup. A template that cannot be received is returned as it is.</summary>
    public bool TryGetOffer(string offerId, [MaybeNullWhen(false)] out IOffer offer, params IParameter[] parameters)
    {
        if (!dynamicOffers.TryGetValue(offerId, out var template)) return inner.TryGetOffer(offerId, out offer);

        offer = template;
        // Tested on the template at each lookup, so the player's present state decides and not an
        // earlier conversion.
        if (!CanReceive(template, IOffersService.PROBE_PLACEMENT)) return true;

        var concrete = dynamicProcessorsRegistry.Get(template.GetType()).Convert(template, template, parameters);
        // Drops the previous conversion, so that the new one does not meet an entry with its id.
        inner.Offers.Remove(offerId);
        inner.SetOffers(concrete);
        return inner.TryGetOffer(offerId, out offer, parameters);
    }

    /// <summary>The parameters are not passed to the conversion.</summary>
    public bool TryGetOffer<T>(string offerId, [MaybeNullWhen(false)] out T offer, params IParameter[] parameters)
        where T : IOffer
    {
        var isFound = TryGetOffer(offerId, out var found);
        // Throws InvalidCastException if the offer found is of another type.
        offer = (T?)found;
        return isFound;
    }

    /// <summary>
    /// Placement and parameters matter only for offers that go to the inner service.
    /// </summary>
    public bool CanReceive(IOffer offer, string placement, params IParameter[] parameters) =>
        offer is IDynamicOffer template && dynamicProcessorsRegistry.Contains(offer.GetType())
            // A reward that only a newer version of the game knows is null.
            ? !offer.Rewards.Contains(null) && dynamicProcessorsRegistry.Get(offer.GetType()).CanReceive(template)
            : inner.CanReceive(offer, placement, parameters);

    public bool CanReceive(string offerId, string placement, params IParameter[] parameters) =>
        GetOffer(offerId) is { } offer && CanReceive(offer, placement, parameters);

    public void Receive(IOffer offer, string placement, params IParameter[] parameters) =>
        inner.Receive(offer, placement, parameters);

    /// <summary>
    /// Runs no conversion: after a lookup, the offer that lookup built is the one received.
    /// </summary>
    public void Receive(string offerId, string placement, params IParameter[] parameters) =>
        inner.Receive(GetOffer(offerId)!, placement, parameters);

    public void Register<T>(T processor) where T : IOfferProcessor => inner.Register(processor);

    public void Unregister<T>(T processor) where T : IOfferProcessor => inner.Unregister(processor);

    public IOfferProcessor GetProcessor(IOffer offer) => inner.GetProcessor(offer);

    public void RegisterDynamic<T>(T processor) where T : IDynamicOfferProcessor =>
        dynamicProcessorsRegistry.Register(processor.Type, processor);

    /// <summary>
    /// Goes by template type; the instance passed in is not compared.
    /// </summary>
    public void UnregisterDynamic<T>(T processor) where T : IDynamicOfferProcessor =>
        dynamicProcessorsRegistry.Unregister(processor.Type);

    // Unlike TryGetOffer, it prefers the converted offer to its template.
    private IOffer? GetOffer(string id) => inner.TryGetOffer(id, out var offer) ? offer : dynamicOffers.GetValueOrDefault(id);
}
