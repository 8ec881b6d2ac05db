/*
 * Builds the ways to buy shop products, loot boxes and level chests, and relays completed
 * purchases to subscribers. Initialize must complete before GetPurchasing can find a product by
 * id; it turns the store config into one ProductWrapper per product and worth. GetChoices then
 * makes a purchasing object for each payment that a worth allows. One-off products and level
 * chests are built on request and never enter the product list. Purchases arrive through the
 * static BasePurchasing.OnBought event, which ties the factory to that event until Dispose.
 */
using System.Globalization;
using Skirmish.Data;
using Skirmish.Data.Catalog;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Purchasing.Rewards;
using Skirmish.Economy.Purchasing.Timers;
using Skirmish.Economy.Purchasing.Variants;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.Publisher;
using Skirmish.Storage.Configs;
using UnitsByRarity = System.Collections.Generic.IReadOnlyDictionary<Skirmish.Data.RareType, Skirmish.Data.Units.UnitData[]>;

namespace Skirmish.Economy.Purchasing;

public sealed class PurchasingFactory : IPurchasingFactory, IChestPurchasingFactory
{
    private const string LevelChestId = Constants.Keys.LEVEL_CHEST_KEY;
    private const string LevelChestKeyId = "levelChest";
    private const string FreeText = "free";

    private readonly IsolatedSubject<BoughtProductData> bought = new();
    /// <summary>
    /// Filled by Initialize. Wrappers with the same id are alternative ways to buy one product.
    /// </summary>
    private readonly List<ProductWrapper> products = [];
    private readonly PurchasingServices services;
    private readonly IInAppService inAppService;
    private readonly IDataContentService dataContentService;
    private readonly IConfigDataService configDataService;

    public PurchasingFactory(
        IUserService userService, IInAppService inAppService, IDataContentService dataContentService,
        IConfigDataService configDataService, IOffersService offersService, IPricesService pricesService,
        IOfferFactory offerFactory)
    {
        services = new PurchasingServices(userService, pricesService, offersService, offerFactory);
        this.inAppService = inAppService;
        this.dataContentService = dataContentService;
        this.configDataService = configDataService;
        // OnBought is raised for purchases in general, so one-off products and level chests reach
        // the subscribers too.
        BasePurchasing.OnBought += bought.Publish;
    }

    public async Task Initialize()
    {
        // Allows a repeated call without duplicating products.
        products.Clear();
        var lootBoxes = (await dataContentService.GetLootBoxes()).ToArray();
        var store = configDataService.Get<Store>("store");
        var units = GroupUnits();

        // Without a store config nothing is added here or below, and GetPurchasing rejects every
        // id.
        foreach (var product in store?.Products.SelectMany(group => group.Products) ?? [])
            products.Add(CreateSinglePack(product.Id, product.Worth, [new Loot(product.Id, product.Type, product.Amount)],
                units));

        // Unknown boxes throw, so they come last and the valid ones are still sold.
        foreach (var storeBox in (store?.LootBoxes ?? []).OrderBy(listed => lootBoxes.All(box => box.Id != listed.Id)))
            AddLootBox(storeBox, lootBoxes, units);
    }

    /// <summary>
    /// The id is checked at the call, so an unknown one throws here and not during enumeration.
    /// Only the choices are created lazily.
    /// </summary>
    public IEnumerable<PurchaseData> GetPurchasing(string id) => products.FindAll(product => product.Id == id) is [_, ..] found
        ? found.SelectMany(GetChoices)
        : throw new InvalidDataException($"Invalid id: {id}");

    /// <summary>
    /// The rewards become a single loot pack, so they are recreated on purchase by the same path as
    /// shop loot. If the worth allows both an ad and diamonds, the ad is returned, because
    /// GetChoices yields it earlier.
    /// </summary>
    public PurchaseData? GetPurchaseData(ProductWorth productWorth, IReadOnlyList<IClientReward> rewards, string productWrapperId)
    {
        Loot[] loot = [.. rewards.Select(reward => new Loot(reward.Id, reward.Type, reward.Amount))];
        return GetChoices(CreateSinglePack(productWrapperId, productWorth, loot, GroupUnits())).FirstOrDefault();
    }

    /// <summary>
    /// Level chests use the loot of the first loot box, and at least one box must exist. The
    /// wrapper keeps that box's id, so opening a level chest and buying the box advance the same
    /// loot sequence.
    /// </summary>
    public async Task<PurchaseData> GetPurchasing(UserLevelChest chest)
    {
        var box = (await dataContentService.GetLootBoxes()).First();
        var config = configDataService.GetOrDefault<LevelChestsConfig>(Constants.ConfigConstants.LEVEL_CHESTS_CONFIG);
        var worth = new ProductWorth("", productId: LevelChestId, amount: 0);
        var product = new ProductWrapper(box.Id, worth, box.Loot.LoopSkipCount, 1, CreatePacks(box, GroupUnits()));

        // This two-text PriceData constructor sets the type to Ad, even when the chest is opened
        // without one. The empty timer means no cooldown between chests. A missing config counts
        // as having no ad.
        return new PurchaseData(new PriceData("", ""), config is { HasAd: true }
            ? new AdsPurchasing(product, new TempTimeRepository(LevelChestId, services.User), new EmptyTimer(), services)
            : new LevelChestPurchasing(chest, product, services));
    }

    public async Task<BasePurchasing> GetLevelChestPurchasing(UserLevelChest chest) => (await GetPurchasing(chest)).Purchasing;

    public IDisposable Subscribe(IObserver<BoughtProductData> observer) => bought.Subscribe(observer);

    /// <summary>
    /// The event would otherwise keep the factory alive and publishing.
    /// </summary>
    public void Dispose() => BasePurchasing.OnBought -= bought.Publish;

    /// <summary>
    /// With one pack, each loot index maps to pack 0, so every purchase gives the same entries.
    /// </summary>
    private static ProductWrapper CreateSinglePack(string id, ProductWorth worth, Loot[] loot, UnitsByRarity units) =>
        new(id, worth, 0, 1, [new ProductRewardFactory(loot, units)]);

    private static ProductRewardFactory[] CreatePacks(LootBox box, UnitsByRarity units) =>
        [.. box.Loot.Packs.Select(pack => new ProductRewardFactory(pack.Loot, units))];

    private static ProductWorth OneKey(string keyId) => new(productId: keyId, amount: 1, type: ProductType.Key);

    /// <summary>
    /// A rarity without units gets no entry, and loot that asks for it fails when drawn. Units keep
    /// their order from GetUnits, on which the seeded draws depend.
    /// </summary>
    private Dictionary<RareType, UnitData[]> GroupUnits() =>
        dataContentService.GetUnits().GroupBy(unit => unit.RareType).ToDictionary(group => group.Key, group => group.ToArray());

    /// <summary>
    /// Adds one wrapper per worth, all sharing the same packs. With two worths in the store, the
    /// first box gets 2 + 2 = 4 wrappers and any other box 1 + 2 = 3.
    /// </summary>
    private void AddLootBox(StoreLootBox storeBox, LootBox[] lootBoxes, UnitsByRarity units)
    {
        var box = lootBoxes.FirstOrDefault(box => box.Id == storeBox.Id)
            ?? throw new InvalidDataException($"Invalid loot box in store: {storeBox.Id}");
        var packs = CreatePacks(box, units);

        // The first box, which also serves as the level chest, can be opened with either of two
        // keys.
        string[] keyIds = box == lootBoxes[0] ? [LevelChestKeyId, box.Id] : [box.Id];
        foreach (var worth in keyIds.Select(OneKey).Concat(storeBox.Worth ?? []))
            products.Add(new ProductWrapper(box.Id, worth, box.Loot.LoopSkipCount, worth.Count, packs));
    }

    /// <summary>
    /// One worth can yield several choices. The order matters, because GetPurchaseData takes the
    /// first.
    /// </summary>
    private IEnumerable<PurchaseData> GetChoices(ProductWrapper product)
    {
        var worth = product.Worth;
        // The flags are nullable, and null counts as not offered.
        if (worth.IsFree == true)
            yield return new(new(FreeText, PriceType.Free),
                new FreePurchasing(product, CreateTimer(product.Id, worth.FreePeriod, user => user.FreeTimeData), services));

        if (worth.IsAd == true)
            yield return new(new(FreeText, PriceType.Ad), new AdsPurchasing(
                product, new TempTimeRepository(product.Id, services.User),
                CreateTimer(product.Id, worth.AdPeriod, user => user.AdTimeData), services));

        if (!string.IsNullOrWhiteSpace(worth.PurchaseId))
            yield return new(new(GetStorePrice(worth.PurchaseId), PriceType.Store), new StorePurchasing(product, services));

        // A missing amount is shown as an empty text.
        if (worth.Type != null)
            yield return new(
                new(worth.Amount?.ToString(CultureInfo.InvariantCulture) ?? "", PriceType.GameCurrency, worth.ProductId,
                    worth.Type),
                new SoftPurchasing(product, services));
    }

    /// <summary>
    /// A period that is null, 0 or negative gives no cooldown; for ads, AdsPurchasing itself
    /// refuses a negative one. The claim time is read from the player record on each query, so an
    /// existing choice notices a later claim.
    /// </summary>
    private IPurchasingTimer CreateTimer(string id, int? period, Func<User, IReadOnlyList<UserTimeData>> getClaimTimes) =>
        period is int seconds and >= 1
            ? new PurchasingTimer(
                seconds, () => Task.FromResult(getClaimTimes(services.User.Me()).FirstOrDefault(time => time.Id == id)))
            : new EmptyTimer();

    /// <summary>
    /// Falls back to the localized buy text if the product is unknown, its price is 0 or the 0.01
    /// placeholder, or its price text is blank.
    /// </summary>
    private string GetStorePrice(string purchaseId) =>
        inAppService.GetProduct(purchaseId)?.Metadata is { LocalizedPrice: not (0 or 0.01m), LocalizedPriceString: var text }
        && !string.IsNullOrWhiteSpace(text)
            ? text
            : TarnWrapper.LocalizationManager.GetLocalizedString(Constants.Localization.BUTTON_BUY);
}
