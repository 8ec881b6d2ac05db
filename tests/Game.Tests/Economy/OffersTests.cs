/*
 * Tests offers on the running game: an activity that carries an offer, a template converted at
 * lookup, the extra rewards of a chest and the time of a subscription. Where a purchase costs
 * diamonds, the test first grants exactly the price, so a final balance of 0 shows one charge. The
 * activity and subscription tests restart the game midway to check what was saved.
 */
using Skirmish.Data;
using Skirmish.Data.Catalog;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Common;
using Skirmish.Offers.Dynamic;

namespace Skirmish.Game.Tests.Economy;

public sealed class OffersTests : EconomyTest
{
    [Fact]
    public void Offer_activity_survives_a_restart_and_ends_when_its_offer_is_bought()
    {
        // The end condition is level 99, which the test does not reach, so the purchase is what
        // ends the activity.
        SetSection("offers", """
            {"activities":[{"key":"offer","id":"deal","deactivateConditions":[{"key":"after_level","level":99}],
              "offer":{"key":"offer","id":"pack","price":{"key":"diamonds_price","value":5},
                "rewards":[{"key":"coin","amount":9}]}}]}
            """);
        Start();
        var activities = Get<IActivitiesService>();
        Assert.False(activities.CanActivate(activities.Activities["deal"]));
        Grant(new DiamondReward(5));
        activities.Activate(activities.Activities["deal"]);

        Restart();
        var adapter = Get<IOffersServiceAdapter>();
        // Availability is asked by the offer's own id, pack, but the active list is keyed by the
        // activity's id, deal.
        Assert.True(Get<IOffersService>().IsAvailable("pack"));
        Assert.IsType<OfferResultSuccess>(Finish(adapter.BuyAsync(adapter.Actives["deal"], "menu")));

        Assert.Equal((9, 0), (Me.Coins, Me.Diamonds));
        Assert.Empty(adapter.Actives);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Each_lookup_converts_a_template_while_it_can_be_received()
    {
        Start();
        var offers = Get<IDynamicOffersService>();
        offers.RegisterDynamic(new TwoConversions());
        offers.SetOffers(new Template());
        IOffer Lookup() => offers.TryGetOffer("dynamic", out var offer) ? offer : throw new KeyNotFoundException();

        // Each lookup converts anew, to 1 coin and then to 2. After that CanReceive is false and
        // the template itself is returned.
        Assert.NotSame(Lookup(), Lookup());
        Assert.IsType<Template>(Lookup());

        // Receiving grants the last conversion, worth 2 coins, although the latest lookup gave the
        // template.
        offers.Receive("dynamic", "menu");
        Assert.Equal(2, Me.Coins);
    }

    [Fact]
    public void Extra_chest_rewards_are_a_rounded_up_share_for_diamonds()
    {
        Start();
        var box = new LootBox("box", new([], 0))
        {
            HasAdditionalRewards = true,
            AdditionalRewardsPercent = 50,
            HardCurrencyToClaimAdditionalRewards = 20,
        };
        AdditionalRewardsData? Extra(LootBox lootBox) => AdditionalRewardCalculator.GetAdditionalRewardsData(
            [new CoinReward(15), new NoAdsReward()], lootBox, Me, Get<IPurchasingFactory>(), "shop");
        Grant(new DiamondReward(20));

        Assert.Null(Extra(box with { StartFromIndex = 2 }));
        var choices = Extra(box)!.PurchaseDatas;
        Assert.Equal([PriceType.Ad, PriceType.GameCurrency], choices.Select(choice => choice.PriceData.Type));
        Finish(choices[1].Purchasing.Buy("shop"));
        // 50% of 15 coins is 7.5, rounded up to 8. The no-ads reward is not shared, and the 20
        // diamonds are spent.
        Assert.Equal((8, 0, false), (Me.Coins, Me.Diamonds, Me.HasNoAds));
    }

    [Fact]
    public void Subscription_is_extended_while_it_runs_and_keeps_its_time_across_restarts()
    {
        ISubscriptionService StartWithVip()
        {
            Start();
            var service = Get<ISubscriptionService>();
            service.Initialize();
            // Registering again after a restart passes the same start values, which must not
            // replace the saved time.
            service.RegisterSubscription(new VipSubscription("vip", startTime: 1, duration: 60));
            return service;
        }

        var subscriptions = StartWithVip();
        Assert.False(subscriptions.HasDuration("vip"));
        subscriptions.AddDuration("vip", TimeSpan.FromDays(1));
        subscriptions.AddDuration("vip", TimeSpan.FromDays(1));

        subscriptions = StartWithVip();
        // The registered 60 seconds have run out and add nothing: two days are 172,800 seconds.
        Assert.Equal((true, 2 * 86_400), (subscriptions.HasDuration("vip"), subscriptions.Get("vip")!.Duration));

        // Taking off more than is left ends the subscription and resets its start time to 0.
        subscriptions.AddDuration("vip", TimeSpan.FromDays(-3));
        Assert.Equal((false, 0), (subscriptions.HasDuration("vip"), subscriptions.Get("vip")!.StartTime));
    }

    private sealed class Template : IDynamicOffer
    {
        public string Key => "test_template";
        public string Id => "dynamic";
        public IPrice Price => new FreePrice();
        public IReward[] Rewards => [];
    }

    private sealed class TwoConversions : IDynamicOfferProcessor<Template>
    {
        private int count;

        public bool CanReceive(Template data) => count < 2;

        /// <summary>
        /// The count grows on conversion and not on receipt, so the coin amount tells which
        /// conversion was granted.
        /// </summary>
        public IOffer Convert(Template data, IOffer baseOffer, params IParameter[] parameters) =>
            new CommonOffer(data.Id, data.Price, new CoinReward(++count));
    }
}
