/*
 * Checks that an open screen reacts when a purchase completes without the player touching that
 * screen. Show opens a gallery entry and returns its layout, then Deliver records a transaction
 * and hands the matching product to the store service. The tests compare the same layout instance
 * before and after, so the screen has to refresh itself and not be reopened.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Economy.InApp;
using Skirmish.Events.Passes.Columns;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Game.Tests.Ui;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Common;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Passes.LastChance;
using Skirmish.Ui.Offers.GrowthFunds;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Offers;

/// <summary>The store delivers a payment while the screen that sells the same goods is open.</summary>
public sealed class LatePaymentTests : ScreenTest
{
    [Fact]
    public void A_bought_growth_fund_is_no_longer_for_sale()
    {
        var screen = Show<GrowthFundOfferLayout>("Deals/Fund");
        Assert.True(screen.buyButton.IsActive);
        Deliver("growth_fund", "growth_fund_offer", new GrowthFundBuyReward("growth_fund_offer"));
        Assert.Equal((false, true), (screen.buyButton.IsActive, screen.offerBoughtIcon.IsActive));
    }

    [Fact]
    public void A_bought_pass_column_opens()
    {
        // The object is fetched once and checked again after the delivery, so the open view itself
        // must change.
        var premium = Show<BattlePassLayout>("Pass/Free").buttonViews[1].View.GetObject(ObjectRole.Notification).Object;
        Assert.True(premium.IsActive);
        Deliver("battle_pass_premium", "premium", new BattlePassColumnReward("battle_pass_iron", "premium"));
        Assert.False(premium.IsActive);
    }

    [Fact]
    public void The_last_chance_closes_when_its_last_column_is_bought()
    {
        var screen = Show<LastChanceBattlePassLayout>("Pass/LastChanceElite");
        // The reward is coins, not a pass column, so the screen must close because of the purchase
        // rather than a granted column.
        Deliver("battle_pass_elite", "elite", new CoinReward(5));
        Game.Wait(1);
        Assert.True(screen.IsClosed);
    }

    private T Show<T>(string entry) where T : class
    {
        // An unknown entry name throws in First. A layout type that doesn't belong to the entry
        // gives null, which surfaces only when the test uses it.
        DealScreens.All.Concat(BattlePassScreens.All).First(screen => screen.Name == entry).Show(Game);
        return Game.Host.Scenes.Find<T>()!;
    }

    private void Deliver(string product, string offerId, IReward reward)
    {
        var store = (InAppServiceAbstract)Game.Get<IInAppService>();
        var offer = new CommonOffer(offerId, new InAppPrice(product), reward);
        // The transaction is stored first because it is what ties the product to the offer and its
        // reward; the purchase passed on below carries only the product.
        Game.Get<IInAppStorage>().TransactionInitiate(
            new InAppTransaction(product, "test", "1", [new OfferTransactionParameter(offer, "1", "test")]));
        store.OnProcessPurchase(new(store.GetProduct(product)!));
        Game.Wait(0.1);
    }
}
