using System.Diagnostics.CodeAnalysis;
using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Offers;

/// <summary>The catalogue of offers by id, and the single entry point for buying any offer.</summary>
public interface IOffersService
{
    const string TAG = "Offers";
    const string RESTORE_PLACEMENT = "restore";

    /// <summary>The placement of checks that buy nothing.</summary>
    const string PROBE_PLACEMENT = "WRONG PLACEMENT";

    event Action<IOffer, string>? ReceiveAttempt;

    /// <summary>Raised inside <c>Receive</c> for an immediate payment, otherwise later.</summary>
    event Action<IOfferResult>? ReceiveResult;

    event Action? OffersChanged;

    IOffersConfig Config { get; }
    Dictionary<string, IOffer> Offers { get; }

    /// <summary>Replaces the whole catalogue with the offers of <see cref="Config"/>.</summary>
    void Initialize();

    void SetOffers(params IOffer[] offers);
    void RemoveOffers(params string[] offerIds);
    bool IsAvailable(IOffer offer);
    bool IsAvailable(string offerId);

    /// <summary>Logs an exception if the id is unknown.</summary>
    bool TryGetOffer(string offerId, [MaybeNullWhen(false)] out IOffer offer, params IParameter[] parameters);

    bool TryGetOffer<T>(string offerId, [MaybeNullWhen(false)] out T offer, params IParameter[] parameters) where T : IOffer;
    bool CanReceive(IOffer offer, string placement, params IParameter[] parameters);
    bool CanReceive(string offerId, string placement, params IParameter[] parameters);
    void Receive(string offerId, string placement, params IParameter[] parameters);
    void Receive(IOffer offer, string placement, params IParameter[] parameters);
    void Register<T>(T processor) where T : IOfferProcessor;
    void Unregister<T>(T processor) where T : IOfferProcessor;
    IOfferProcessor GetProcessor(IOffer offer);
}
