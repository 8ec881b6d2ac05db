/*
 * Plays the shop like a player, by pressing its controls in a hosted game, and checks balances,
 * the top screen and what the cards show. A test starts the game at a chosen level and opens the
 * shop, mostly through OpenShop or PressShopButton. Buy then presses a price, AnswerStore answers
 * the payment where real money is involved, and CollectRewards or Dismiss brings the shop back to
 * the top for the next step. Balances are set with Grant relative to what the player holds, so the
 * expected totals don't depend on the starting amounts.
 */
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Timers;
using Skirmish.Engine.Input;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Activities;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Publisher;
using Skirmish.Publisher.Ads;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Vips;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Shop.ActivityShops;
using Skirmish.Ui.Shop.OfferCards;
using Skirmish.Ui.Shop.Products;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.App;

public sealed class ShopJourneyTests : MenuJourneyTest
{
    /// <summary>
    /// Looked up again on each access, so it needs the shop to be open when it is used.
    /// </summary>
    private ShopLayout Shop => Game.Find<ShopLayout>()!;
    private BaseLayout? TopScreen => Game.Get<UiController>().GetTopLayout();

    [Fact]
    public void The_free_chest_opens_once_and_then_counts_down()
    {
        OpenShop(level: 10);
        Assert.True(Shop.shopTabButtonViewParent.IsActive);
        var chest = (ChestProductView)Card("rare_chest");
        var coins = Me.Coins;
        // Before the first opening the chest shows exactly one price; Assert.Single fails if the
        // others are already visible.
        Buy(Assert.Single(chest.ActivePriceViews).Button);
        CollectRewards();
        Assert.True(Me.Coins > coins);
        // A hidden price text counts as an empty string, so this checks that all three labels are
        // visible as well as their order.
        Assert.Equal(["FREE", "60", "540"],
            chest.ActivePriceViews.Select(price => price.priceText.IsActive ? price.priceText.Text : ""));
        // A free opening is still on offer, so there is nothing to count down to yet.
        Assert.False(chest.timerParent.IsActive);

        Game.Host.KeyboardFocus.MoveTo(Shop.defaultShopTabView.Object.FindInChildren<Button>());
        Game.PressKey(Key.Down);
        Assert.Equal(chest.ActivePriceViews.First().Button, Game.Host.KeyboardFocus.Control);

        Buy(chest.ActivePriceViews.First().Button);
        // The card alone is not enough: its close button must also be reachable before it can be
        // pressed.
        WaitFor(() => Game.Find<AdCard>() is { } ad && Game.IsReachable(ad.closeButton));
        Game.Press(Game.Find<AdCard>()!.closeButton);
        CollectRewards();
        Assert.Equal(["60", "540"], chest.ActivePriceViews.Select(price => price.priceText.Text));
        Assert.True(chest.timerParent.IsActive);
        // Accepts a text that starts with 01:00 or with 00:50 to 00:59, so the time that passes
        // between the purchase and this check doesn't fail the test.
        Assert.Matches("^(00:5|01:00)", chest.freeTimerText.Text);

        // Two keys replace both diamond prices with a single button, whose label starts with the
        // number of keys held.
        Grant(new KeyReward("rare_chest", 2));
        Assert.Equal("OPEN (2/1)", Assert.Single(chest.ActivePriceViews).priceText.Text);
    }

    [Fact]
    public void A_player_who_lacks_diamonds_is_led_to_them_and_can_then_buy_coins()
    {
        OpenShop(level: 10);
        // Granting the negative of the balance brings it to exactly zero.
        Grant(new DiamondReward(-Me.Diamonds));
        var coins = Me.Coins;
        // Without diamonds the confirmation still appears, but continuing must leave the coins
        // alone and bring the diamond pack into view.
        BuyCoins();
        Assert.Equal(coins, Me.Coins);
        Assert.True(Game.IsReachable(Diamonds()));

        Buy(Diamonds());
        // A cancelled payment brings no rewards screen, so Dismiss follows here; CollectRewards
        // would wait without end.
        Game.AnswerStore(store => store.cancelButton);
        Dismiss();
        Assert.Equal(0, Me.Diamonds);
        Buy(Diamonds());
        Game.AnswerStore(store => store.payButton);
        CollectRewards();
        Assert.Equal(300, Me.Diamonds);

        BuyCoins();
        CollectRewards();
        // The pack costs 110 diamonds, which takes the 300 just bought down to 190, and adds 1500
        // coins.
        Assert.Equal((coins + 1500, 190), (Me.Coins, Me.Diamonds));

        Button Diamonds() => Card("diamonds_medium").ActivePriceViews.Single().Button;

        void BuyCoins()
        {
            Buy(Card("coins_medium").rootButton!);
            Game.Press(Game.Find<ConfirmationLayout>()!.view.GetButton(ButtonRole.Continue).Button);
        }
    }

    [Fact]
    public void Every_unaffordable_price_leads_to_the_packs_of_its_currency()
    {
        OpenShop(level: 66);
        // Both currencies must be zero, because the prices below are in diamonds and in coins.
        Grant(new DiamondReward(-Me.Diamonds));
        Grant(new CoinReward(-Me.Coins));

        Buy(Card("epic_chest").ActivePriceViews.First().Button);
        AssertLedTo("diamonds_small");

        Buy(Card("sparks_small").rootButton!);
        Game.Press(Game.Find<ConfirmationLayout>()!.view.GetButton(ButtonRole.Continue).Button);
        AssertLedTo("diamonds_small");

        // Pairs the index of a weekly deal with the pack it should lead to. The tab is pressed in
        // each pass because the pass before ends at a pack outside the weekly shop.
        foreach (var (deal, pack) in new[] { (3, "diamonds_small"), (1, "coins_small") })
        {
            Game.Press(Shop.ShopViewsById["weekly_shop"].Tab.Button);
            Buy(Deal(deal));
            // Weekly deals put a popup in between, and only its reward button leads on to the
            // pack; the chest and the sparks above lead there without it.
            var popup = Assert.IsType<NotEnoughCurrencyLayout>(TopScreen);
            Game.Press(popup.rewardButtonPlaceholder.Object.FindInChildren<Button>()!);
            AssertLedTo(pack);
        }

        // Doesn't scroll to the pack itself, so it passes only if the shop has moved there on its
        // own.
        void AssertLedTo(string pack)
        {
            Game.Wait(1);
            Assert.True(Game.IsReachable(Card(pack).ActivePriceViews.Single().Button), $"{pack} is not in view.");
        }
    }

    [Fact]
    public void Vip_bought_from_its_card_delivers_at_once_and_skips_the_ad_of_the_chest()
    {
        StartWithOffers(level: 16);
        PressShopButton();
        var chest = Card("rare_chest");
        var diamonds = Me.Diamonds;
        Buy(Game.Find<VipShopOffer>()!.view.GetInnerComponent(InnerComponentRole.Unknown).GetButton(ButtonRole.Buy).Button);
        Game.AnswerStore(store => store.payButton);
        Game.Wait(1);
        // The purchase opens the periodic rewards by itself, without a press on the card to claim
        // them.
        Game.Close(Assert.IsType<PeriodicRewardsLayout>(TopScreen));
        Assert.True(Me.Diamonds > diamonds);

        // Uses up the plain free opening. The first price after it is the one that would otherwise
        // show an ad.
        Buy(chest.ActivePriceViews.Single().Button);
        CollectRewards();
        var crown = chest.ActivePriceViews.First();
        var coins = Me.Coins;
        Assert.True(crown.vipParent.IsActive);
        Buy(crown.Button);
        Game.Wait(1);
        // The rewards are on top a second after the press although the test closed no ad, which
        // shows that the ad was skipped.
        Assert.IsType<RewardsLayout>(TopScreen);
        Assert.True(Me.Coins > coins);
        Dismiss();

        // Purchases have a clock source of their own, so it is set here in addition to the game
        // clock that MoveClock moves.
        PurchaseClock.SetSource(() => DateTimeOffset.UtcNow.AddHours(2));
        MoveClock(TimeSpan.FromDays(31));
        crown = chest.ActivePriceViews.First();
        // With vip over, the same place holds an ad price without the vip mark.
        Assert.Equal((PriceType.Ad, false), (crown.PriceData?.Type, crown.vipParent.IsActive));
    }

    [Fact]
    public void A_vip_popup_rule_opens_the_popup_once_above_the_store()
    {
        StartInMenu(level: 16);
        TarnWrapper.ConfigManager.GetConfig().show_offers =
            """[{"sequence":["vip"],"conditions":[{"key":"runtime_delay","delay":600}]}]""";
        // Built after the rule is in the configuration, from the services that the running game
        // already holds.
        Game.Get<IServicesContainer>().Register(new MetaActivityController(
            Game.Get<UiController>(), Game.Get<IConfigDataService>(), Game.Get<IConditionsService>(),
            Game.Get<IActivitiesServiceExtended>(), Game.Get<ICoreState>(), Game.Get<OfferBuyController>(),
            Game.Get<InterruptionLimit>(), Game.Get<IMetaRepositoryService>()));

        Game.Get<InterruptionLimit>().StartBreak();
        CurrencyCounter.OpenShop(ProductType.HardCurrency);
        Game.Wait(2);
        Game.Close(Assert.IsType<VipOfferLayout>(TopScreen));
        // Leaves time for a second popup; if one came, the shop would not be the top screen below.
        Game.Wait(1);

        Assert.IsType<ShopLayout>(TopScreen);
        Assert.True(Game.IsReachable(Card("diamonds_colossal").ActivePriceViews.Single().Button));
    }

    [Fact]
    public void The_second_epic_chest_offers_more_of_its_rewards()
    {
        OpenShop(level: 10);
        Grant(new DiamondReward(1000));
        var openings = new List<RewardsData>();
        // Subscribes before the first purchase, so that both openings are recorded in order.
        Game.Host.Broker.Receive<RewardsData>().Subscribe(openings.Add);
        for (var i = 0; i < 2; i++)
        {
            Buy(Card("epic_chest").ActivePriceViews.First().Button);
            CollectRewards();
        }
        Assert.Equal([false, true], openings.Select(opening => opening.AdditionalRewardsData != null));
    }

    [Fact]
    public void A_double_click_buys_one_chest()
    {
        OpenShop(level: 10);
        // Sets the balance to exactly 1000. One chest costs 240 and leaves 760, while a second
        // purchase would leave 520.
        Grant(new DiamondReward(1000 - Me.Diamonds));
        var button = Card("epic_chest").ActivePriceViews.First().Button;
        // Clicks directly and without a pause, because Buy waits a second before it presses and
        // would keep the two clicks apart.
        button.Click();
        button.Click();
        Game.Wait(1);
        Assert.Equal(760, Me.Diamonds);
    }

    [Fact]
    public void The_weekly_gift_is_marked_until_it_is_claimed_and_Down_leads_from_the_tab_to_it()
    {
        OpenShop(level: 10);
        var tab = Shop.ShopViewsById["weekly_shop"].Tab;
        Game.Press(tab.Button);
        Assert.True(IsMarked());

        // From here only the keyboard is used: Down must land on the first deal, and Enter must
        // claim it and clear the mark.
        Game.Host.KeyboardFocus.MoveTo(tab.Button);
        Game.PressKey(Key.Down);
        Assert.Same(Deal(0), Game.Host.KeyboardFocus.Control);
        Game.PressKey(Key.Enter);
        Game.Wait(1);
        Assert.False(IsMarked());

        bool IsMarked() => tab.view.GetObject(ObjectRole.Notification).Object.IsActive;
    }

    [Fact]
    public void A_weekly_deal_sells_out_and_returns_with_the_next_week()
    {
        OpenShop(level: 12);
        // Starts from exactly 170 diamonds. Deal 4 costs 180, so it is out of reach until deal 0
        // has added its 15.
        Grant(new DiamondReward(170 - Me.Diamonds));
        Game.Press(Shop.ShopViewsById["weekly_shop"].Tab.Button);
        Buy(Deal(4));
        Game.Close(Assert.IsType<NotEnoughCurrencyLayout>(TopScreen));

        Buy(Deal(0));
        // The second press must change nothing: 170 + 15 = 185, where a second claim would give
        // 200.
        Buy(Deal(0));
        Assert.Equal(185, Me.Diamonds);
        Buy(Deal(4));
        Assert.Equal((5, 1), (Me.Diamonds, Me.LootBoxKeys["epic_chest"]));

        // A week later the shop is back on its default view, so the weekly tab has to be pressed
        // again. Deal 0 then pays once more: 5 + 15 = 20.
        MoveClock(TimeSpan.FromDays(7));
        Assert.True(Shop.defaultShopView.IsActive);
        Game.Press(Shop.ShopViewsById["weekly_shop"].Tab.Button);
        Buy(Deal(0));
        Assert.Equal(20, Me.Diamonds);
    }

    [Theory]
    [InlineData("starter_pack", typeof(StarterPackShopOffer))]
    [InlineData("no_ads_offer", typeof(NoAdsShopOffer))]
    [InlineData("special_offer", typeof(SpecialShopOffer))]
    [InlineData("upgrade_pack", typeof(UpgradePackShopOffer))]
    [InlineData("legend_pack", typeof(UnitPackShopOffer))]
    public void An_offer_is_bought_from_its_card_which_then_disappears(string id, Type cardType)
    {
        StartInMenu(level: 31);
        var activities = Game.Get<IActivitiesService>();
        var activity = (IOfferActivity)activities.Activities[id];
        // Some offers may already be active at this level, so only the others are activated by
        // hand.
        if (!activity.IsActive()) activities.Activate(activity);
        PressShopButton();
        // One token or coin reward of the offer serves as the measure of whether the purchase was
        // delivered.
        var reward = activity.Offer.GetClientRewards().First(reward => reward is TokenReward or CoinReward);
        var before = Balance();

        Buy(FindCard()!.buyButton!);
        Game.AnswerStore(store => store.declineButton);
        Dismiss();
        Assert.Equal(before, Balance());
        // Finding the card again also shows that a declined payment leaves the offer on sale.
        Buy(FindCard()!.buyButton!);
        Game.AnswerStore(store => store.payButton);
        CollectRewards();

        // The first token of a new unit unlocks it.
        Assert.InRange(Balance(), before + reward.Amount - 1, before + reward.Amount);
        Assert.Null(FindCard());

        PricedShopOffer? FindCard() => Game.Host.Scenes.FindAll<PricedShopOffer>().SingleOrDefault(cardType.IsInstanceOfType);
        // Reads the balance that matches the chosen reward. A unit the player doesn't own yet has
        // no entry and counts as 0 tokens.
        int Balance() => reward is CoinReward ? Me.Coins : Me.AllUserUnits.GetValueOrDefault(reward.Id)?.Tokens ?? 0;
    }

    private void OpenShop(int level)
    {
        StartInMenu(level);
        PressShopButton();
    }

    /// <summary>
    /// Screens may open over the shop when it is entered, so they are dismissed before the test
    /// goes on.
    /// </summary>
    private void PressShopButton()
    {
        Game.Press(Game.Get<UiController>().MenuButtons[0].Button);
        Dismiss();
    }

    /// <summary>
    /// Matches the name of the card's object. Single throws if no card or more than one has that
    /// name.
    /// </summary>
    private ProductView Card(string id) => Game.Host.Scenes.FindAll<ProductView>().Single(card => card.Object.Name == id);

    /// <summary>
    /// Needs the weekly tab to be open; the index counts from 0 in the order of the offer views.
    /// </summary>
    private Button Deal(int index) => Game.Find<ActivityShopView>()!.OfferViews[index].simpleButton.Button;

    /// <summary>
    /// A negative amount takes currency away, which the tests use to set exact balances.
    /// </summary>
    private void Grant(IReward reward)
    {
        Game.Get<IRewardsService>().Receive(reward, "test");
        Db.Instance.SyncUser();
    }

    /// <summary>
    /// Scrolls first and waits a second before the press, so that the button is in view and at
    /// rest.
    /// </summary>
    private void Buy(Button button)
    {
        Game.ScrollTo(button);
        Game.Wait(1);
        Game.Press(button);
    }

    private void CollectRewards()
    {
        WaitFor(() => Game.Find<RewardsLayout>() != null);
        Dismiss();
    }

    /// <summary>
    /// Done only when the shop is the top layout and no navigation screen is open; either alone
    /// could still leave something above the cards. The wait afterwards gives the shop time to
    /// settle.
    /// </summary>
    private void Dismiss()
    {
        new CampaignPlayer(Game).DismissScreensUntil(() =>
            TopScreen is ShopLayout && Game.Get<INavigation>().CurrentScreen == null);
        Game.Wait(1.5);
    }

    // No frame limit, because the store waits for the disk.
    private void WaitFor(Func<bool> condition) => Game.Host.Run(() => Frames.Until(condition));
}
