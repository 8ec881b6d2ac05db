/*
 * Lists the shop screens: the default store with various offers and chest prices, the weekly shop,
 * and the popups for missing currency. Entries first change the user's state by activating offers,
 * taking chests or granting rewards, and then call Open, since the layout should appear with that
 * state in place. Open and TakeChest can also be used by other entry classes.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Timers;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Shops;
using Skirmish.Ui.Shop;

namespace Skirmish.Gallery.Screens.Entries;

internal static class ShopScreens
{
    public const string WeeklyShop = "weekly_shop";

    public static IEnumerable<ScreenEntry> All =>
    [
        new("Shop/Store", game => Open(game)),
        new("Shop/StarterPack", game => OpenWithOffers(game, "starter_pack")),
        new("Shop/OneOffer", game =>
        {
            TakeChest(game, PriceType.Free);
            game.SetLevel(14);
            game.Wait(1.5);
            // Activated directly because OfferScreens.Activate would raise the level from 14 to
            // 31.
            var activities = game.Get<IActivitiesService>();
            activities.Activate(activities.Activities["starter_pack"]);
            Open(game);
        }),
        new("Shop/Offers", game => OpenWithOffers(game, "starter_pack", "special_offer", "no_ads_offer")),
        new("Shop/UnitOffers", game => OpenWithOffers(game, "legend_pack", "new_unit_pack", "upgrade_pack")),
        new("Shop/ChestPrices", game =>
        {
            TakeChest(game, PriceType.Free);
            game.Grant(new KeyReward("epic_chest", 3));
            Open(game);
        }),
        new("Shop/ChestTimer", game =>
        {
            TakeChest(game, PriceType.Free);
            // Stamps the chest with the current time after the free one is taken, so its timer
            // counts from now.
            game.Get<IUserService>().UpdateUserTimeData(new UserTimeData("rare_chest", PurchaseClock.Now), isFree: false);
            Open(game);
        }),
        new("Shop/Coins", game =>
        {
            game.SetLevel(66);
            game.Open<ShopLayout, ShopData>(ShopData.ForProduct(ProductType.SummonSpark));
        }),
        new("Shop/Confirmation", game => Open(game).defaultShopView.ProductViews["coins"].rootButton!.Click()),
        new("Shop/Weekly", game =>
        {
            var shop = game.Ui.CommonUiData.Services.Get<IShopsService>().Shops[WeeklyShop];
            // The gift and the key are received before the shop opens, so it shows them as already
            // taken.
            game.Host.Run(() => shop.Receive(shop.GetOffer("weekly_gift")!));
            game.Host.Run(() => shop.Receive(shop.GetOffer("weekly_epic_key")!));
            // Brings the balance to exactly 400 by granting the difference: 100 coins gives a
            // reward of 300, and 1000 gives -600. The balance is read after the two offers, so any
            // change they made is counted.
            game.Grant(new CoinReward(400 - Db.Instance.User.Value.Coins));
            Open(game, WeeklyShop);
        }),
        .. new IPrice[]
        {
            new CoinsPrice(20_000), new DiamondsPrice(540), new ArenaCoinsPrice(300), new EventCoinsPrice(80),
            new SummonSparkPrice(10),
        }.Select(price => new ScreenEntry($"Shop/NotEnough{price.GetType().Name}", game =>
        {
            // The shop opens first so the popup has it as a background. The entry is named after
            // the price type, so CoinsPrice gives Shop/NotEnoughCoinsPrice.
            Open(game, WeeklyShop);
            game.Open<NotEnoughCurrencyLayout, NotEnoughCurrencyLayoutData>(new(price, null));
        })),
    ];

    public static ShopLayout Open(PreparedGame game, string shopId = ShopData.DEFAULT_SHOP_ID) =>
        game.Open<ShopLayout, ShopData>(new(shopId, null));

    private static void OpenWithOffers(PreparedGame game, params string[] activityIds)
    {
        // Each activation sets level 31, so a level chosen earlier would not last.
        foreach (var id in activityIds) OfferScreens.Activate(game, id);
        Open(game);
    }

    /// <summary>
    /// A chest can be sold for several kinds of price; this buys the first choice of the given
    /// type, and First throws if there is none.
    /// </summary>
    public static void TakeChest(PreparedGame game, PriceType type) => game.Host.Run(() => game.Get<IPurchasingFactory>()
        .GetPurchasing("rare_chest").First(choice => choice.PriceData.Type == type).Purchasing.Buy("gallery"));
}
