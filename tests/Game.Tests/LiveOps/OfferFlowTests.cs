/*
 * Follows offers from the request through payment to the granted rewards, using the real offers,
 * prices and rewards services with small test processors. Each payment waits in Pending until the
 * test settles it, which lets a test choose the order and outcome of payments. Granted rewards
 * appear in EventLog and the offer results in results, in the order they arrive. xUnit creates a
 * new instance for each test, so these lists and services start empty every time.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class OfferFlowTests : GameTest
{
    private readonly PricesService prices = new();
    private readonly RewardsService rewards = new();
    /// <summary>
    /// The listed reward type is what a payment with the "restore" placement may grant again; the
    /// other rewards of the offer are left out then.
    /// </summary>
    private readonly OffersService offers = new(new OffersConfig(false, [new SerializedType(typeof(NoAdsReward))]));
    private readonly Payments<InAppPrice> store = new();
    private readonly Payments<AdsPrice> ads = new();
    private readonly List<IOfferResult> results = [];

    public OfferFlowTests()
    {
        Host.Log.PrintToConsole = false;
        prices.Register(store);
        prices.Register(ads);
        rewards.Register(new Grants<CoinReward>(reward => EventLog.Add($"{reward.Amount} coins")));
        rewards.Register(new Grants<NoAdsReward>(_ => EventLog.Add("no ads")));
        // Diamonds stand for a reward whose processor throws, so a test can put a failure between
        // two working rewards.
        rewards.Register(new Grants<DiamondReward>(_ => throw new InvalidOperationException("broken")));
        offers.Register(new Processor(offers, rewards, prices));
        offers.ReceiveResult += results.Add;
    }

    [Fact]
    public void Pending_purchases_of_equal_prices_get_their_own_results()
    {
        var first = offers.ReceiveAsync(new Offer("first", new AdsPrice(), new CoinReward(1)), "shop");
        var second = offers.ReceiveAsync(new Offer("second", new AdsPrice(), new CoinReward(2)), "menu");
        // The later purchase is paid first. Both prices are equal, so a result matched by price
        // alone could end the wrong purchase.
        ads.Pending[1].SetResult(true);
        Assert.Equal((false, true), (first.IsCompleted, second.IsCompleted));
        ads.Pending[0].SetResult(false);

        // Results come in order of completion, so "menu" precedes the declined "shop" purchase,
        // and only the paid offer grants its 2 coins.
        Assert.Collection(results,
            result => Assert.Equal("menu", Assert.IsType<OfferResultSuccess>(result).Placement),
            result => Assert.Equal("declined", Assert.IsType<OfferResultFailPrice>(result).Message));
        Assert.Equal(["2 coins"], EventLog);
    }

    [Fact]
    public void Exception_in_a_payment_ends_the_purchase_with_a_failure()
    {
        offers.Receive(new Offer("pack", new AdsPrice(), new CoinReward(1)), "shop");
        // The exception must become a result instead of leaving the purchase open or escaping to
        // the caller.
        ads.Pending[0].SetException(new IOException("lost"));
        Assert.Equal("lost", Assert.IsType<OfferResultFailPrice>(Assert.Single(results)).Message);
    }

    [Fact]
    public void Exception_in_one_reward_does_not_skip_the_others()
    {
        offers.Receive(new Offer("pack", new AdsPrice(), new CoinReward(1), new DiamondReward(1), new CoinReward(3)), "shop");
        ads.Pending[0].SetResult(true);
        Assert.Equal(["1 coins", "3 coins"], EventLog);
        // All three rewards have a result, the failed one included, though only two reached
        // EventLog.
        Assert.Equal(3, Assert.IsType<OfferResultFailRewards>(Assert.Single(results)).RewardResults.Count());
    }

    [Fact]
    public void Offer_with_an_unreadable_or_unsupported_reward_is_not_charged()
    {
        // The null reward takes the place of one that could not be read. The valid coin reward
        // beside it does not save the offer.
        offers.Receive(new Offer("unreadable", new AdsPrice(), new CoinReward(1), null!), "shop");
        offers.Receive(new Offer("unsupported", new AdsPrice(), new ArenaCoinsReward(1)), "shop");
        // An empty Pending proves that the offers were refused before PurchaseAsync was called.
        Assert.Empty(ads.Pending);
        Assert.Equal(2, results.OfType<OfferResultFail>().Count());
    }

    [Fact]
    public void Only_store_payments_are_matched_to_offers_by_price()
    {
        offers.SetOffers(
            new Offer("ad", new AdsPrice(), new CoinReward(1)),
            new Offer("pack", new InAppPrice("pack"), new CoinReward(2), new NoAdsReward()));

        // This result belongs to no purchase started through the offers service. An ad price is
        // the same for many placements, so it must not grant the "ad" offer.
        ads.OnPurchaseResult(new PriceResultSuccess(new AdsPrice(), "extra_rewards", "1"));
        Assert.Empty(EventLog);
        store.OnPurchaseResult(new PriceResultSuccess(new InAppPrice("pack"), "restore", "2"));
        Assert.Equal(["no ads"], EventLog);
        // With a placement other than "restore" the whole pack is granted, so both rewards are
        // added to the earlier "no ads".
        store.OnPurchaseResult(new PriceResultSuccess(new InAppPrice("pack"), "unknown", "3"));
        Assert.Equal(["no ads", "2 coins", "no ads"], EventLog);
    }

    private sealed record Offer(string Id, IPrice Price, params IReward[] Rewards) : IOffer
    {
        public string Key => "test_flow_offer";
    }

    private sealed class Processor(IOffersService offers, IRewardsService rewards, IPricesService prices)
        : OfferProcessorAbstract<Offer>(offers, rewards, prices)
    {
        public override bool IsAvailable(Offer offer) => true;
    }

    /// <summary>
    /// An exception from grant leaves Receive before a success is made, so the rewards service has
    /// to deal with it.
    /// </summary>
    private sealed class Grants<T>(Action<T> grant) : IRewardProcessor<T> where T : IReward
    {
        public bool CanReceive(T reward, string placement, params IParameter[] parameters) => true;

        public IRewardResult Receive(T reward, string placement, params IParameter[] parameters)
        {
            grant(reward);
            return new RewardResultSuccess(reward, placement, reward);
        }
    }

    /// <summary>
    /// OnPurchaseResult reports a payment that no PurchaseAsync call is waiting for, as a store
    /// does for a restored purchase.
    /// </summary>
    private sealed class Payments<T> : IPriceProcessorAsync<T> where T : IPrice
    {
        public event Action<IPriceResult>? PurchaseResult;

        public List<TaskCompletionSource<bool>> Pending { get; } = [];

        public bool CanPurchase(T price, string placement, params IParameter[] parameters) => true;
        public string GetPriceAsString(T price, params IParameter[] parameters) => "";
        public void OnPurchaseResult(IPriceResult result) => PurchaseResult?.Invoke(result);

        public async Task<IPriceResult> PurchaseAsync(T price, string placement, string transactionId,
            params IParameter[] parameters)
        {
            Pending.Add(new());
            // Pending[^1] is evaluated before the await gives up control, so each call keeps its
            // own source even when later calls add more. The sources allow continuations to run
            // inside SetResult, which is why the tests can assert right after it.
            return await Pending[^1].Task
                ? new PriceResultSuccess(price, placement, transactionId, parameters)
                : new PriceResultFail(price, placement, transactionId, "declined", 1, parameters);
        }
    }
}
