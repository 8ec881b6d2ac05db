/*
 * Plays through offers as a user would: reaching the menu, opening the pack's popup, answering the
 * store and dismissing the reward screens. OpenFromMenu and Pay form the usual path, while
 * TryUpgradeTank reaches a popup through the garage instead. Results are read from the user's
 * balances and units, and from the active offers. Waits between steps give screens time to appear,
 * and checks that nothing opened depend on them as well.
 */
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Game.Tests.App;
using Skirmish.Offers.Common;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Buttons;
using Skirmish.Ui.Offers.GrowthFunds;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Offers.Progressive;
using Skirmish.Ui.Offers.RelicSummon;
using Skirmish.Ui.Offers.Vips;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Offers;

public sealed class OfferJourneyTests : MenuJourneyTest
{
    private IOffersServiceAdapter Offers => Game.Get<IOffersServiceAdapter>();

    /// <summary>
    /// Searches the scenes anew on each read, so it turns null as soon as the pack's button is
    /// gone. The plain and no-ads buttons are skipped because they can be present without a pack.
    /// </summary>
    private OfferButton? PackButton =>
        Game.Host.Scenes.FindAll<OfferButton>().FirstOrDefault(button => button is not (PlainOfferButton or NoAdsOfferButton));

    [Theory]
    [InlineData("starter_pack", 11, "$1.99")]
    [InlineData("upgrade_pack", 17, "$0.99")]
    [InlineData("new_unit_pack", 21, "$0.99")]
    [InlineData("special_offer", 27, "$9.99")]
    [InlineData("legend_pack", 31, "$6.99")]
    public void The_latest_offer_opens_with_the_menu_and_a_double_click_buys_it_once(string id, int level, string price)
    {
        StartWithOffers(level);
        // The offer is kept before buying, since the purchase removes it from Actives and its
        // rewards are needed for the comparison.
        var offer = Offers.Actives[id].Offer;
        var before = Balances();

        var popup = OpenFromMenu();
        Assert.Equal(price, popup.priceView.component.GetText(TextRole.Cost).Text.Text);
        Game.Tap(popup.buyButton);
        // The second tap must not start another purchase: the store is answered once, and the
        // balances may grow by one set of rewards only.
        Game.Tap(popup.buyButton);
        Pay();

        var (coins, diamonds) = (offer.Rewards.OfType<CoinReward>(), offer.Rewards.OfType<DiamondReward>());
        Assert.Equal((before.Coins + coins.Sum(r => r.Amount), before.Diamonds + diamonds.Sum(r => r.Amount)), Balances());
        var tokens = offer.Rewards.OfType<TokenReward>().Single();
        // The lower bound accepts a stack that is one token short of the amount sold, so a pack
        // passes whether or not a token was used up on arrival.
        Assert.InRange(Me.UserUnits[tokens.Id].Tokens, tokens.Amount - 1, tokens.Amount);
        Assert.Null(PackButton);
        Assert.False(Offers.Actives.ContainsKey(id));
    }

    [Fact]
    public void An_offer_that_ends_while_its_popup_is_open_can_be_bought()
    {
        StartWithOffers(level: 14);
        var popup = OpenFromMenu();
        // Three days take the offer past its end: the timer stands at zero and the menu button is
        // gone, yet the open popup must still complete the sale.
        MoveClock(TimeSpan.FromDays(3));
        Assert.Equal("00:00:00", popup.timerView!.timeText.Text);
        Assert.Null(PackButton);
        Game.Tap(popup.buyButton);
        Pay();
        Assert.Contains("Anvil", Me.UserUnits.Keys);
    }

    [Fact]
    public void A_cancelled_purchase_leaves_the_popup_usable_and_a_late_payment_arrives_after_a_restart()
    {
        StartWithOffers(level: 11);
        var before = Balances();
        var popup = OpenFromMenu();
        Game.Tap(popup.buyButton);
        Game.AnswerStore(store => store.cancelButton);
        Game.Host.Run(() => Frames.Until(() => Game.Find<NoPurchaseLayout>() != null));
        Game.Wait(1);
        Game.Press(Game.Find<NoPurchaseLayout>()!.continueButton!);
        // Both buttons must be reachable, which shows that nothing left over from the failed
        // purchase still covers the popup.
        Assert.True(Game.IsReachable(popup.buyButton) && Game.IsReachable(popup.closeButton));
        Assert.Equal(before, Balances());

        Game.Tap(popup.buyButton);
        // The payment is left pending and the game restarts, so the reward can only come from what
        // was kept about the transaction. The old popup must not be used after this point.
        Game.AnswerStore(store => store.payLaterButton);
        Restart();
        Game.Host.Run(() => Frames.Until(() => Balances() != before));
        // The loop above stops at the first change. The extra second lets a second delivery show
        // up, which the exact sums below would catch.
        Game.Wait(1);
        Assert.Equal((before.Coins + 1500, before.Diamonds + 50), Balances());
        // Compares the balance in play with the one in the database, so a reward that was credited
        // but not stored fails.
        Assert.Equal(Me.Coins, Db.Instance.User.Value.Coins);
        Assert.Null(PackButton);
    }

    [Fact]
    public void A_known_offer_stays_behind_its_button()
    {
        StartWithOffers(level: 11);
        // This second start is the one under test: the offer is already known from the first, so
        // its popup must stay closed.
        Start();
        Game.Wait(4);
        Assert.Null(Game.Find<PricedOfferLayout>());

        MoveClock(TimeSpan.FromHours(4));
        Game.Tap(Game.Find<MainLayout>()!.PlayButton);
        Game.Wait(3);
        Game.Host.Broker.Publish(new DebugWinOrLoseData(IsWin: false));
        // Stops at a popup as well as at the main menu. Waiting for the menu alone could dismiss
        // an unwanted popup on the way and hide the failure from the next check.
        new CampaignPlayer(Game).DismissScreensUntil(() => Game.Find<LoseLayout>() == null
            && (Game.Find<PricedOfferLayout>() != null || Game.Find<MainLayout>() != null));
        Assert.Null(Game.Find<PricedOfferLayout>());

        Game.Tap(OpenFromMenu().buyButton);
        Pay();
        Assert.Contains("Anvil", Me.UserUnits.Keys);
    }

    [Fact]
    public void An_offer_that_expires_between_runs_is_not_shown()
    {
        StartWithOffers(level: 27);
        // No game time is spent after the jump, so the offer runs out while the game is not being
        // played and the next start has to notice it.
        MoveClock(TimeSpan.FromDays(3), waitSeconds: 0);

        Start();
        Game.Wait(2);
        Assert.Null(Game.Find<PricedOfferLayout>());
        PlayUntilWin();
        new CampaignPlayer(Game).DismissScreensUntil(() => Game.Find<PricedOfferLayout>() != null);

        Assert.IsType<UnitPackOfferLayout>(Game.Find<PricedOfferLayout>());
    }

    [Fact]
    public void One_popup_opens_after_every_second_battle_and_offers_without_an_end_are_also_shown()
    {
        StartInMenu(level: 66);
        Assert.Null(Game.Find<GrowthFundOfferButton>());
        var popups = new List<Type>();
        // Records each offer popup as it opens, including ones dismissed before the battle helper
        // returns. Progressive offers are named separately because BaseOfferLayout alone would not
        // match them.
        Game.Get<UiController>().Subscribe<BaseLayout>(screen =>
        {
            if (screen is BaseOfferLayout or ProgressiveOfferLayout) popups.Add(screen.GetType());
        });

        // One entry per win, in order. An empty entry demands that no popup opens, so the ten wins
        // show five different popups, one after every other battle.
        Type[][] popupsByWin =
        [
            [typeof(UnitPackOfferLayout)], [], [typeof(GrowthFundOfferLayout)], [], [typeof(VipOfferLayout)], [],
            [typeof(RelicSummonOfferLayout)], [], [typeof(NoAdsOfferLayout)], [],
        ];
        foreach (var expected in popupsByWin)
        {
            // Clearing before each win limits the comparison to that battle; two popups after one
            // win would fail as well as a missing one.
            popups.Clear();
            WinBattle();
            Assert.Equal(expected, popups);
        }
    }

    [Fact]
    public void No_offer_is_shown_before_the_shop_opens()
    {
        StartInMenu(level: 5);
        Assert.Empty(Offers.Actives);
        // The upgrade attempt is what opens the pack at level 10 in the next test, so here it
        // shows that the same action stays quiet at level 5.
        TryUpgradeTank();
        Assert.Null(Game.Find<UpgradePackOfferLayout>());
    }

    [Fact]
    public void An_unaffordable_upgrade_leads_to_the_pack_that_pays_for_it()
    {
        StartInMenu(level: 10);
        var card = TryUpgradeTank();
        var popup = Game.Find<UpgradePackOfferLayout>()!;
        Assert.False(popup.timerView!.IsActive);
        // The promised level is read before buying, while the popup is still open.
        var promised = popup.newLevel.Text;
        Game.Tap(popup.buyButton);
        // This popup was opened from the unit card, so the reward screens are dismissed only until
        // the card's button is reachable, not all the way to the menu.
        Pay(until: () => Game.IsReachable(card.UpgradeButton));

        while (Game.Get<IUserService>().TryUpgradeUnit("Tank") is (true, _)) Db.Instance.SyncUser();
        // The loop spends everything until an upgrade is refused, so the pack must pay for exactly
        // the promised level, neither less nor more.
        Assert.Equal(promised, $"Level {Me.UserUnits["Tank"].Level}");
    }

    private static (int Coins, int Diamonds) Balances() => (Me.Coins, Me.Diamonds);

    /// <summary>
    /// Needs the menu to be showing with a pack button; without one the press fails on null.
    /// </summary>
    private PricedOfferLayout OpenFromMenu()
    {
        Game.Wait(2);
        Game.Press(PackButton!.Button);
        return Game.Find<PricedOfferLayout>()!;
    }

    /// <summary>
    /// Returns the card so that the caller can wait for it to become reachable again after a popup
    /// has covered it.
    /// </summary>
    private CardLayout TryUpgradeTank()
    {
        Game.Press(Game.MenuButton(MenuButtonType.Garage));
        Game.Press(Game.Find<GarageLayout>()!.GetCardById("Tank")!.Object.FindInChildren<Button>()!);
        var card = Game.Find<CardLayout>()!;
        Game.Press(card.UpgradeButton);
        return card;
    }

    /// <summary>
    /// Requires the store dialog to be open already. It waits for the rewards screen before
    /// dismissing anything, as otherwise the dismissal could finish before the reward appears.
    /// Without a condition it goes back to the menu.
    /// </summary>
    private void Pay(Func<bool>? until = null)
    {
        Game.AnswerStore(store => store.payButton);
        Game.Host.Run(() => Frames.Until(() => Game.Find<RewardsLayout>() != null));
        if (until == null) new CampaignPlayer(Game).ReturnToMenu();
        else new CampaignPlayer(Game).DismissScreensUntil(until);
    }
}
