/*
 * Runs the configured shops from config text to purchase, notification dot and screen. Offer and
 * Shop build the config text, StartWith stores it and starts the game, and Buy sends a purchase
 * straight to a shop without the UI. Tests change the clock, the balances or the player's level to
 * bring about a state, then read result types, the dot or the logged errors. Broken entries are
 * expected to cost only themselves: the rest of the shop or screen must keep working.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Timers;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Shops;
using Skirmish.Publisher;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Shop;

namespace Skirmish.Game.Tests.Economy;

public sealed class ShopsServiceTests : EconomyTest
{
    /// <summary>
    /// Lasts 604800 seconds, which is 7 days. It can start from level 1 on while it is not already
    /// running, and stops when its time is over.
    /// </summary>
    private const string Week = "{key: 'common', id: 'week', parameters: [{key: 'duration', value: 604800}], "
        + "activateConditions: [{key: 'after_level', level: 1}, {key: 'not', condition: {key: 'is_active'}}], "
        + "deactivateConditions: [{key: 'is_ended'}]}";

    /// <summary>
    /// Resolved anew on each read, so that code after a Restart talks to the service of the new
    /// game.
    /// </summary>
    private IShopsService Shops => Get<IServicesContainer>().Get<IShopsService>();

    [Fact]
    public void An_offer_sells_out_in_every_shop_and_only_paid_purchases_count()
    {
        // Both shops carry the same offer id with a limit of 2. One sale in each uses it up, so
        // the next attempt in shop a is refused although a sold only one.
        StartWith(Shop("a", Offer("gems", limit: 2), Offer("never", limit: 0)), Shop("b", Offer("gems", limit: 2)));
        Grant(new CoinReward(-Me.Coins));
        var diamonds = Me.Diamonds;
        // Without coins the purchase fails on its price and must not use up any of the limit.
        Assert.IsType<OfferResultFailPrice>(Buy("a", "gems"));

        Grant(new CoinReward(1000));
        Assert.IsType<OfferResultNotAvailable>(Buy("a", "never"));
        Assert.Equal("a/gems", Assert.IsType<OfferResultSuccess>(Buy("a", "gems")).Placement);
        // The restart between the two sales shows that the count is stored and not just held in
        // memory.
        Restart();
        Assert.IsType<OfferResultSuccess>(Buy("b", "gems"));
        Assert.Equal("shop_a", Assert.IsType<OfferResultNotAvailable>(Buy("a", "gems")).Placement);
        // Two sales at 100 leave 800 of the 1000 coins and bring 2 x 5 diamonds.
        Assert.Equal((800, diamonds + 10), (Me.Coins, Me.Diamonds));
        // Shop b made one sale itself, so a count of 2 includes the sale in shop a, but neither of
        // the refused attempts at gems.
        Assert.Equal((2, 2), Get<IShopsAnalytics>().LoadAnalyticsData("b").OfferPurchaseData["gems"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_offer_can_be_sold_for_a_store_price()
    {
        StartWith(Shop("a", Offer("gems", limit: 1, price: "key: 'in-app', productId: 'diamonds_small'")));
        GameSettings.Current = GameSettings.Current with { AutoPay = true };
        var purchase = Shops.Shops["a"].Receive(Shops.Shops["a"].GetOffer("gems")!);
        // Watches the reward instead of the task, so that the next line can check that the task
        // was already complete when the diamonds arrived.
        WaitFor(() => Me.Diamonds > 0);
        Assert.True(purchase.IsCompletedSuccessfully);
    }

    [Fact]
    public void An_offer_with_a_reward_that_only_a_newer_version_knows_is_not_sold()
    {
        // Puts an unknown reward in front of the known diamonds. The offer is refused as a whole,
        // not sold for the part that can be read.
        StartWith(Shop("a", Offer("gems", limit: 1).Replace("rewards: [", "rewards: [{key: 'soon'}, ")));
        Assert.IsType<OfferResultNotAvailable>(Buy("a", "gems"));
    }

    [Fact]
    public void A_broken_shop_or_offer_is_logged_and_left_out()
    {
        StartWith(
            Shop("good", Offer("gems", limit: 1), Offer("gems", limit: 5), "{key: 'nonsense'}"),
            "{key: 'common_shop', id: 'without_notifier', viewConfig: {}}", "{key: 'unknown_shop'}", Shop("good"));

        var (id, shop) = Assert.Single(Shops.ActiveShops);
        // The first definition wins: the limit stays 1 and not 5, and the later shop with the same
        // id but no offers does not replace the first.
        Assert.Equal(("good", 1), (id, Assert.IsType<ConsumableShopOffer>(Assert.Single(shop.GetOffers())).ConsumeAmount));
        Assert.Equal(4, Errors.Count());
        Assert.Contains(Errors, error => error.Contains("Cycle shop product with id gems already presented"));
    }

    [Fact]
    public void The_dot_reports_a_new_shop_until_it_is_seen_and_a_watched_offer_once_a_day()
    {
        StartWith(Shop("a", Offer("gems", limit: 1)).Replace("key: 'common_shop'", $"key: 'activityShop', activity: {Week}"));
        Assert.Empty(Shops.ActiveShops);
        // With no coins the offer cannot be afforded, so the dot can be on only because the shop
        // is new.
        Grant(new CoinReward(-Me.Coins));
        Host.Run(() => UserService.SetLevelIndex(2, isTutorial: true));
        Db.Instance.SyncUser();
        var dot = Shops.ActiveShops["a"].NotifierReactiveProperty;
        Assert.True(dot.Value);
        Host.Broker.Publish(new ShopViewOpenedData("other"));
        Assert.True(dot.Value);
        Host.Broker.Publish(new ShopViewOpenedData("a"));
        Assert.False(dot.Value);

        // Exactly the price of gems, which makes the watched offer affordable.
        Grant(new CoinReward(100));
        // Hours count from the real time and do not add up. The offer is reported at 0 and stays
        // quiet at 1; a day has passed at 25, so it is reported again, and 26 is quiet once more.
        foreach (var (hours, isOn) in new[] { (0, true), (1, false), (25, true), (26, false) })
        {
            Get<IDatetimeService>().SetOffset(TimeSpan.FromHours(hours));
            // Arena coins do not pay for gems, so this is a balance change that leaves the offer
            // as affordable as before.
            Grant(new ArenaCoinsReward(1));
            // The hour stands on both sides so that a failure names the step.
            Assert.Equal((hours, isOn), (hours, dot.Value));
        }
    }

    [Fact]
    public void An_opened_shop_is_marked_again_when_a_chest_is_available_for_an_ad_again()
    {
        SetSection("store", """
            { "lootBoxes": [
              { "id": "epic_chest", "worth": [{ "isFree": true, "freePeriod": 86400 }] },
              { "id": "rare_chest", "worth": [{ "isAd": true, "adPeriod": 3600 }] }] }
            """);
        // Passing no shops writes an empty list, which leaves the two chests as the cause of the
        // mark.
        StartWith();
        var notification = new ShopNotification(Get<IConfigDataService>(), Get<IPurchasingFactory>(), Shops);
        notification.OnTabOpened(ShopData.DEFAULT_SHOP_ID);
        Open("rare_chest", isFree: false);
        // The rare chest has just been used, so this mark comes from the free epic chest, which
        // opening the tab does not silence.
        Assert.True(IsMarked());
        // One second more than the adPeriod of 3600, so the rare chest can be had for an ad again.
        PurchaseClock.SetSource(() => DateTimeOffset.UtcNow.AddSeconds(3601));
        // Uses up the free chest for a day. From here on the mark can come only from the rare
        // chest, and opening the default tab clears it although the ad is still available.
        Open("epic_chest", isFree: true);
        Assert.True(IsMarked());
        notification.OnTabOpened("arena_shop");
        Assert.True(IsMarked());
        notification.OnTabOpened(ShopData.DEFAULT_SHOP_ID);
        Assert.False(IsMarked());

        bool IsMarked() => Finish(notification.Check());

        // Records only the time of use, free or by ad; no chest is opened and nothing is granted.
        void Open(string chest, bool isFree) =>
            UserService.UpdateUserTimeData(new UserTimeData(chest, PurchaseClock.Now), isFree);
    }

    [Fact]
    public void The_screen_opens_without_the_card_and_the_tab_whose_templates_are_missing()
    {
        SetSection("store", """
            {products: [{id: 'unknown', products: [{id: 'lost', type: 0, amount: 1, worth: {isFree: true}}]},
                        {id: 'coins', products: [{id: 'kept', type: 0, amount: 1, worth: {isFree: true}}]}]}
            """);
        StartWith(Shop("viewless", Offer("gems", limit: 1)));
        var screen = Finish(Get<UiController>().LoadLayoutAsync<ShopLayout, object?>(null))!;
        Host.Step(30);

        Assert.True(screen.defaultShopView.IsActive);
        Assert.Equal([ShopLayout.DEFAULT_SHOP_ID], screen.ShopViewsById.Keys);
        Assert.Equal(["coins"], screen.defaultShopView.ProductViews.Keys);
        // Collection also checks the count and order: one error for the shop, then one for the
        // product card, and no others.
        Assert.Collection(Errors, error => Assert.Contains("viewless", error), error => Assert.Contains("lost", error));
    }

    [Fact]
    public void An_unknown_chest_does_not_take_the_others_off_sale_or_log_every_second()
    {
        SetSection("store", "{lootBoxes: [{id: 'lost'}, {id: 'rare_chest', worth: [{isFree: true}]}]}");
        Start();
        // Runs enough frames for a repeated check to log again; Single below then fails on a
        // second error.
        Host.Step(180);

        Assert.Contains("Invalid loot box in store: lost", Assert.Single(Errors));
        var screen = Finish(Get<UiController>().LoadLayoutAsync<ShopLayout, object?>(null))!;
        Assert.Equal(["rare_chest"], screen.defaultShopView.ProductViews.Keys);
    }

    /// <summary>
    /// The price is passed as bare members without braces, so a caller can swap its type as well as
    /// its value.
    /// </summary>
    private static string Offer(string id, int limit, string price = "key: 'coins_price', value: 100") => $$"""
        {key: 'consumable_shop_offer', id: '{{id}}', consume_amount: {{limit}}, price: { {{price}} },
         rewards: [{key: 'diamond', amount: 5}]}
        """;

    /// <summary>
    /// The notifier watches gems and also '?', an id that no offer here has, so an unknown id must
    /// not disturb it.
    /// </summary>
    private static string Shop(string id, params string[] offers) => $$"""
        {key: 'common_shop', id: '{{id}}', offers: [{{string.Join(',', offers)}}],
         viewConfig: {shopNotifierConfig: {key: 'shop_notifier_config', shopId: '{{id}}', offersIdToNotify: ['?', 'gems']} } }
        """;

    private void StartWith(params string[] shops)
    {
        SetSection("shops_config", $"[{string.Join(',', shops)}]");
        Start();
    }

    private IOfferResult Buy(string shopId, string offerId) =>
        Finish(Shops.Shops[shopId].Receive(Shops.Shops[shopId].GetOffer(offerId)!));
}
