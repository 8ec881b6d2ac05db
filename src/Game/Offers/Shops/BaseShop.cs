/*
 * Gives shops their common behaviour: a fixed set of offers, looked up by id, with the checks and
 * purchases passed to the offers service. Receive first checks availability, then makes the
 * purchase under a placement built from the shop and offer ids, and reports only a success to
 * analytics. Saved parameters are keyed by offer id alone, so shops that sell the same offer id
 * share them.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Repositories;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Offers.Shops;

public abstract class BaseShop : IShop
{
    public const string PURCHASE_PLACEMENT_FORMAT = "shop_{0}", OFFER_PURCHASE_PLACEMENT_FORMAT = "{0}/{1}";
    /// <summary>
    /// Sent to analytics as the purchase limit of an offer that is not a ConsumableShopOffer.
    /// </summary>
    private const int Unlimited = -1;

    /// <summary>
    /// Keeps the order in which the offers were passed in, which is also the order of GetOffers.
    /// </summary>
    private readonly OrderedDictionary<string, IOffer> offersById = [];
    private readonly IOfferParametersRepository parametersRepository;
    private readonly IOffersService offersService;
    private readonly IShopsAnalytics analytics;

    /// <summary>
    /// When two offers share an id, the first is kept and the second is logged, and the shop is
    /// still built.
    /// </summary>
    protected BaseShop(
        string id, IOfferParametersRepository parametersRepository, IOffersService offersService, IEnumerable<IOffer> offers,
        ShopViewConfig viewConfig, ReactiveProperty<bool> notifier, IShopsAnalytics analytics)
    {
        Id = id;
        ShopViewConfig = viewConfig;
        NotifierReactiveProperty = notifier;
        this.parametersRepository = parametersRepository;
        this.offersService = offersService;
        this.analytics = analytics;

        // An unreadable offer is null; the JSON converter has logged it.
        foreach (var offer in offers.OfType<IOffer>())
            if (!offersById.TryAdd(offer.Id, offer))
                DevLog.LogException(new InvalidDataException($"Cycle shop product with id {offer.Id} "
                    + "already presented in product collection, please, remove duplication"));
    }

    public string Id { get; }
    public IReadOnlyReactiveProperty<bool> NotifierReactiveProperty { get; }
    public ShopViewConfig ShopViewConfig { get; }

    public IEnumerable<IOffer> GetOffers() => offersById.Values;

    public IOffer? GetOffer(string offerId) => offersById.GetValueOrDefault(offerId);

    public List<IParameter> GetParameters(string offerId) => parametersRepository.LoadParameters(offerId);

    public virtual bool CanReceive(IOffer offer) => offersService.CanReceive(offer, GetOfferPurchasePlacement(offer.Id, Id));

    public bool IsAvailable(IOffer offer) => offersService.IsAvailable(offer);

    public virtual async Task<IOfferResult> Receive(IOffer offer)
    {
        // CanReceive may be true for a sold-out offer, so availability is tested here before any
        // purchase starts.
        if (!IsAvailable(offer)) return new OfferResultNotAvailable(offer, GetPlacement());

        var result = await offersService.ReceiveAsync(offer, GetOfferPurchasePlacement(offer.Id, Id),
            new AnalyticsTagParameter(Constants.TagConstants.GetTag(Id, offer.Id), isIap: offer.Price is InAppPrice),
            new CurrencyOutcomeAnalyticsParameter(offer.Id),
            new CurrencyIncomeAnalyticsParameter((IncomeSource)offer.Price.GetIncomeSource()));
        // The count is loaded after the purchase has returned, and an offer without a saved count
        // is reported as 1.
        if (result is OfferResultSuccess)
            analytics.TrackOfferReceived(Id, offer.Id, (offer as ConsumableShopOffer)?.ConsumeAmount ?? Unlimited,
                PurchasedCountShopOfferParameter.Find(GetParameters(offer.Id))?.Value ?? 1);
        return result;
    }

    protected void SaveParameters(string offerId, IEnumerable<IParameter> parameters) =>
        parametersRepository.SaveParameters(offerId, parameters);

    /// <summary>
    /// For shop "arena" and offer "chest" this gives "arena/chest".
    /// </summary>
    private static string GetOfferPurchasePlacement(string offerId, string shopId) =>
        string.Format(OFFER_PURCHASE_PLACEMENT_FORMAT, shopId, offerId);

    private string GetPlacement() => string.Format(PURCHASE_PLACEMENT_FORMAT, Id);
}
