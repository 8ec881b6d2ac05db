/*
 * Opens the screens of four deals and shows where they appear in the shop, garage, menu and battle
 * result. Activate sets the account level and switches on the activity with the given id, and Open
 * does the same before it shows the layout for that activity. Entries that need progress change
 * the repositories or grant rewards between activation and opening. StartVip builds on Activate to
 * give the player a VIP trial.
 */
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Economy.Purchasing;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.RelicSummon;
using Skirmish.Offers.Vips;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.GrowthFunds;
using Skirmish.Ui.Offers.Progressive;
using Skirmish.Ui.Offers.RelicSummon;
using Skirmish.Ui.Offers.Vips;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Gallery.Screens.Entries;

/// <summary>The growth fund, the progressive offer, VIP and the relic summon.</summary>
internal static class DealScreens
{
    private const string Fund = "growth_fund_offer", Chain = "gift_trail", Vip = "vip", Summon = "summon_titan";

    public static IEnumerable<ScreenEntry> All =>
    [
        new("Deals/Fund", game => Open<GrowthFundOfferLayout>(game, Fund, level: 15)),
        new("Deals/FundBought", game =>
        {
            // The purchase and the taken reward are stored before the layout opens, so it shows
            // them from the start. Open activates the fund again with the same level, which leaves
            // the running activity alone.
            Activate(game, Fund, level: 21);
            game.Get<IGrowthFundRepository>().SetBought(Fund);
            game.Get<IGrowthFundRepository>().SetTakenReward(Fund, 1);
            Open<GrowthFundOfferLayout>(game, Fund, level: 21);
        }),
        new("Deals/FundPopup", game => Open<GrowthFundOfferLayout>(game, Fund).Rows[0].claimButton.Click()),
        new("Deals/Chain", game => Open<ProgressiveOfferLayout>(game, Chain)),
        new("Deals/ChainEnd", game =>
        {
            Activate(game, Chain);
            // Buys steps 0 to 4 in order, five in all, to bring the chain to its end before the
            // layout opens.
            for (var step = 0; step < 5; step++) game.Get<IProgressiveOfferRepository>().Buy(Chain, step);
            Open<ProgressiveOfferLayout>(game, Chain);
        }),
        new("Deals/Vip", game => Open<VipOfferLayout>(game, Vip)),
        new("Deals/VipEndsSoon", game =>
        {
            StartVip(game);
            Open<VipOfferLayout>(game, Vip);
        }),
        new("Deals/VipDelivery", game =>
        {
            StartVip(game);
            // The call depends on StartVip having run. Its task is not awaited, because the layout
            // is meant to stay open.
            PeriodicRewardsLayout.ShowMissedRewards(game.Ui.CommonUiData, default).Forget();
        }),
        new("Deals/VipInShop", game =>
        {
            StartVip(game, level: 16);
            // The free chest is taken before the shop opens, so that the shop shows it as already
            // used.
            ShopScreens.TakeChest(game, PriceType.Free);
            ShopScreens.Open(game);
        }),
        new("Deals/VipInGarage", game =>
        {
            StartVip(game);
            // Adds 29 days on top of the trial, given in seconds: 29 times 86,400 is 2,505,600.
            game.Get<IRewardsService>().Receive(new VipReward(29 * TimeSpan.SecondsPerDay, [], 0), "gallery");
            GarageScreens.Own(game, "Helicopter", "Hovercraft", "Badger");
            game.Ui.ShowGarage();
        }),
        new("Deals/VipOnWin", game =>
        {
            // Only activates the offer and does not start a VIP, so the win screen appears for a
            // player without one.
            Activate(game, Vip);
            var level = new LevelInfoData(new Level("showcase"), 26, isTutorial: false);
            game.Open<WinLayout, CompleteLevelLayoutData>(new(level, [new CoinReward(320), new DiamondReward(0)]));
        }) { Seconds = 3 },
        new("Deals/Summon", game => Open<RelicSummonOfferLayout>(game, Summon)),
        new("Deals/ShopCards", game =>
        {
            Activate(game, Summon);
            // The sparks are received before the summons run. Three summons then give the shop
            // card some progress to show.
            game.Get<IRewardsService>().Receive(new SummonSparkReward(32), "gallery");
            game.Get<IRelicSummonProgressService>().ExecuteSummons(3);
            game.Open<ShopLayout, ShopData>(ShopData.ForProduct(ProductType.Summon));
        }),
        new("Deals/SummonRewards", game =>
        {
            Activate(game, Summon);
            game.Get<IRewardsService>().Receive(new SummonSparkReward(45), "gallery");
            ShopScreens.Open(game);
            game.Host.Scenes.Find<RelicSummonShopOffer>()!.view.GetInnerComponent(InnerComponentRole.Unknown)
                .GetButton(ButtonRole.Buy).Button.Click();
            // The purchase opens the rewards layout, which needs time to appear before its button
            // can be looked up.
            game.Wait(3);
            game.Host.Scenes.Find<RewardsLayout>()!.openImmediatelyButton.Click();
            game.Wait(2);
            // Closes the new unit screens one after another. The wait runs after each Hide and
            // before the next lookup, giving the closed layout time to go and the next one time to
            // come. With none on screen, the loop ends at once.
            for (; game.Host.Scenes.Find<NewUnitLayout>() is { } newUnit; game.Wait(2)) newUnit.Hide().Forget();
        }) { Seconds = 5 },
        new("Deals/SummonInfo", game =>
        {
            Activate(game, Summon);
            ShopScreens.Open(game);
            game.Host.Scenes.Find<RelicSummonShopOffer>()!.view.GetButton(ButtonRole.Info).Button.Click();
        }),
        new("Deals/MenuButtons", game =>
        {
            // The activations add up, so that the menu has a button for each of the three deals.
            StartVip(game);
            Activate(game, Fund);
            Activate(game, Chain);
            var config = game.Get<IConfigDataService>().GetRequired<MainLayoutConfig>("main_screen");
            MenuScreens.OpenMenu(game, level: 26, data: MenuScreens.CreateData(game, config));
        }) { Seconds = 2 },
    ];

    private static IActivity Activate(PreparedGame game, string id, int level = 66)
    {
        // Runs on each call, even if the activity is already active. An entry that activates at a
        // special level has to pass that level to Open too, as FundBought does with 21, or the
        // default 66 would replace it.
        game.SetLevel(level);
        var service = game.Get<IActivitiesService>();
        // Keeps repeated calls harmless: an entry may activate a deal and then call Open with the
        // same id. An unknown id throws at the dictionary lookup.
        if (!service.ActiveActivities.ContainsKey(id)) service.Activate(service.Activities[id]);
        return service.Activities[id];
    }

    /// <summary>
    /// The layout type and the id have to belong together, since the compiler does not check that
    /// the layout fits the activity.
    /// </summary>
    private static T Open<T>(PreparedGame game, string id, int level = 66) where T : BaseLayout =>
        game.Open<T, ShowActivityLayoutData>(ShowActivityLayoutData.FromMainButton(Activate(game, id, level)));

    private static void StartVip(PreparedGame game, int level = 66)
    {
        // Takes the third offer of the VIP activity, so the activity needs at least three. The
        // cast holds only for the VIP id.
        var trial = ((IVipActivity)Activate(game, Vip, level)).Vip.Offers[2];
        game.Get<IOffersService>().Receive(trial, "gallery");
        // Receiving the offer and recording the trial as bought are two separate steps, and both
        // are needed for the player to count as having used the trial.
        game.Get<IVipRepository>().SetBoughtVipTrial(true);
    }
}
