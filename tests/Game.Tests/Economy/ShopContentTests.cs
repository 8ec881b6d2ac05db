/*
 * Starts the game with its shipped config and cross-checks the shop data: the catalogue against
 * the test store, profit prices, pictures and texts, and the shops against analytics, pricing and
 * pack contents. The constructor starts a fresh game for each test, since xUnit creates a new
 * instance per test method. Most checks walk through whole config lists, so a new product, offer
 * or chest is covered as soon as it is added, and fails here if one of its counterparts is
 * missing.
 */
using Newtonsoft.Json;
using Skirmish.AdsAnalytics.Features;
using Skirmish.AutoBattle;
using Skirmish.Data;
using Skirmish.Data.Catalog;
using Skirmish.Data.Prices;
using Skirmish.Data.Purchase;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Economy.InApp;
using Skirmish.Economy.InApp.TestStore;
using Skirmish.Economy.Presentation;
using Skirmish.Economy.Purchasing;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Shops;
using Skirmish.Publisher;
using Skirmish.Storage.Configs;

namespace Skirmish.Game.Tests.Economy;

/// <summary>Checks the shipped shop content against the services that use it.</summary>
public sealed class ShopContentTests : EconomyTest
{
    public ShopContentTests() => Start();

    [Fact]
    public void Every_catalogue_product_is_sold_by_the_test_store_at_its_profit_price()
    {
        // A member in the file that TestStoreConfig does not have raises an error, so a misspelt
        // field cannot be ignored silently.
        var store = JsonConvert.DeserializeObject<TestStoreConfig>(Host.Assets.Get<string>(TestStoreConfig.FileName),
            new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error })!;
        var catalogue = InAppConfig.ReadCatalogue(Get<IConfigDataService>());
        var prices = Get<IConfigDataService>().Get<ProfitSettings>("profit_settings")!.Prices;
        var pictures = Host.Assets.Get<SpriteAtlas>("ShopAtlas");

        // Comparing the sorted keys finds gaps in both directions: a product that the store lacks
        // and a store entry that the catalogue lacks.
        Assert.Equal(catalogue.Keys.Order(), store.Products.Keys.Order());
        Assert.All(catalogue.Values, entry =>
        {
            // Store prices are looked up by either id.
            Assert.Equal(entry.Id, entry.PurchaseId);
            var (price, title) = store.Products[entry.Id];
            // Single also fails if the profit settings have no row or two rows for this product.
            Assert.Equal((float)price, prices.Single(row => row.PurchaseId == entry.Id).Price);
            // A lookup that returns its own key is taken as a missing text, so the title must come
            // back changed.
            Assert.NotEqual(title, TarnWrapper.LocalizationManager.GetLocalizedString(title));
            Assert.True(pictures.Contains(entry.Id), entry.Id);
            Assert.Equal(store.Format(price), Get<IPurchaseMetadataProvider>().GetPrice(entry.Id));
            Assert.Contains(Get<IPurchaseMetadataProvider>().GetDiscountPrice(entry.Id), char.IsDigit);
            // The offer is found by comparing prices by value, so the new InAppPrice has to equal
            // the one loaded from config.
            if (entry.Type == BillingProductKind.NonConsumable)
                Assert.Contains(Get<IOffersService>().Offers.Values, offer => offer.Price.Equals(new InAppPrice(entry.Id)));
        });
    }

    [Fact]
    public void Every_offer_of_a_shop_has_a_name() => Assert.All(
        ShopsServiceFactory.CreateConfigs(Get<IConfigDataService>()).SelectMany(shop => shop.Offers),
        offer => Assert.NotEqual(offer.Id, TarnWrapper.LocalizationManager.GetLocalizedString(offer.Id)));

    [Fact]
    public void A_shop_currency_is_reported_with_the_cycle_of_its_shop()
    {
        // One reset per shop makes the reported number 2. Both resets come before the subscription
        // and the grants, so the reports already carry the new cycle.
        Get<IShopsAnalytics>().TrackResetStatistics("arena_shop");
        Get<IShopsAnalytics>().TrackResetStatistics(Get<IConfigDataService>().Get<AutoBattlerConfig>("autobattler")!.EventShopId);
        var reports = new List<string>();
        Get<ICurrencyAnalytics>().CurrencyChangeObservable.Subscribe(change => reports.Add(change.ExtraData));
        foreach (var reward in new IReward[] { new ArenaCoinsReward(1), new EventCoinsReward(1) })
            Get<IRewardsService>().Receive(reward, "test", new CurrencyIncomeAnalyticsParameter(IncomeSource.free));
        // Each currency must name its own shop: arena coins the arena shop, event coins the event
        // shop, in the order of the grants.
        Assert.Equal(
            ["""{"type":"free","arena_shop_number":2}""", """{"type":"free","event_shop_number":2}"""], reports);
    }

    [Fact]
    public void Tokens_of_a_higher_rarity_cost_more_in_the_arena_shop()
    {
        var shop = ShopsServiceFactory.CreateConfigs(Get<IConfigDataService>()).Single(shop => shop.ID == "arena_shop");
        // Offers are ordered by the enum value of their rarity and reduced to the price of one
        // token. The cast to float avoids integer division, which would turn both 5 / 2 and 4 / 2
        // into 2.
        var prices = shop.Offers.Where(offer => offer.Rewards[0] is RandomRarityTokenReward)
            .Select(offer => (Price: ((ArenaCoinsPrice)offer.Price).Value, Tokens: (RandomRarityTokenReward)offer.Rewards[0]))
            .OrderBy(offer => Enum.Parse<RareType>(offer.Tokens.RareType))
            .Select(offer => (float)offer.Price / offer.Tokens.Amount).ToArray();
        // Fixes the number of matching offers, since an empty list would pass the next check.
        Assert.Equal(4, prices.Length);
        // Removing duplicates and sorting leaves the list unchanged only if it rises strictly: 2,
        // 2, 3 would become 2, 3 and fail.
        Assert.Equal(prices.Distinct().Order(), prices);
    }

    [Fact]
    public void Every_shop_choice_can_be_priced_and_every_pack_can_be_drawn_and_rated()
    {
        var store = Get<IConfigDataService>().Get<Store>("store")!;
        var ids = store.LootBoxes.Select(box => box.Id)
            .Concat(store.Products.SelectMany(group => group.Products).Select(p => p.Id));
        var units = Get<IDataContentService>().GetUnits().Select(unit => unit.Id).ToArray();

        // Chests and products are looked up through the same factory by id alone, so an id may not
        // occur in both lists.
        Assert.Distinct(ids);
        Assert.All(ids, id => Assert.NotEmpty(Get<IPurchasingFactory>().GetPurchasing(id)));
        Assert.All(ids.SelectMany(Get<IPurchasingFactory>().GetPurchasing).Select(choice => choice.Purchasing), purchasing =>
        {
            // The answer is not checked, because it depends on the player's funds; the call just
            // has to finish without an exception.
            Finish(purchasing.CanBuy());
            var product = purchasing.ProductWrapper;
            // Has to be a valid index into the packs: 0 to 2 for three packs. A product without
            // packs fails too, as the upper bound is then -1.
            Assert.InRange(product.LoopSkipRewards, 0, product.Rewards.Count - 1);
            // Draws every pack once with the host's random source, so a random pack is checked by
            // a sample and not for each possible outcome.
            Assert.All(product.Rewards.SelectMany(pack => pack.Rewards(Host.Random)), reward =>
            {
                Assert.True(reward.Amount > 0);
                Assert.Contains(reward.Id, Get<IProfitUtil>().ConvertTable.Keys);
                if (reward is TokenReward) Assert.Contains(reward.Id, units);
            });
        });
    }
}
