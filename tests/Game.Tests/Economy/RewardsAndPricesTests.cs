/*
 * Grants rewards and pays prices in a started game, then checks balances and result types. Grants
 * go through the inherited Grant, payments through Pay, which runs the asynchronous purchase to
 * its end, and Received turns a successful grant into pairs of id and amount. Each test writes the
 * config sections it needs before Start and puts its own funds in place, because the expected
 * numbers assume that nothing else was added.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.App;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Economy.Repositories;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Common;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Economy;

public sealed class RewardsAndPricesTests : EconomyTest
{
    [Fact]
    public void Every_currency_price_charges_its_amount_or_nothing()
    {
        Start();
        var repositories = Get<IRewardRepositoriesService>();
        (IReward Funds, string Price, Func<int> Balance, string Failure)[] cases =
        [
            (new CoinReward(5), "'coins_price','value':3", () => Me.Coins, "Failed to reduce coins"),
            (new DiamondReward(5), "'diamonds_price','value':3", () => Me.Diamonds, "Cant reduce diamonds from user"),
            (new KeyReward("k", 5), "'key_price','id':'k','amount':3", () => Me.LootBoxKeys["k"], "keys count with id k"),
            (new TokenReward(5, "Tank"), "'token','id':'Tank','amount':3", () => Me.UserUnits["Tank"].Tokens, "with id Tank"),
            (new ArenaCoinsReward(5), "'arena_coins_price','value':3", repositories.GetBalance<ArenaCoinsReward>,
                "ArenaCoinsPrice"),
            (new EventCoinsReward(5), "'event_coins_price','value':3", repositories.GetBalance<EventCoinsReward>,
                "EventCoinsPrice"),
            (new SummonSparkReward(5), "'summon_spark_price','value':3", repositories.GetBalance<SummonSparkReward>,
                "SparkPrice"),
        ];

        // Each case grants 5 and pays 3 twice. The first payment leaves 2, the second is refused,
        // and the final balance of 2 shows that the refusal took nothing.
        foreach (var (funds, json, balance, failure) in cases)
        {
            // The fragments lack the outer braces and the first member name, so the text becomes,
            // for example, {'key':'coins_price','value':3}, which the converters turn into the
            // price type of that key.
            var price = JsonConvert.DeserializeObject<IPrice>($"{{'key':{json}}}", CommonConverters.JsonConverters)!;
            Grant(funds);
            Assert.IsType<PriceResultSuccess>(Pay(price));
            Assert.EndsWith(failure, Assert.IsType<PriceResultFail>(Pay(price)).Message);
            Assert.Equal(2, balance());
        }
    }

    [Fact]
    public void Reward_that_cannot_be_granted_does_not_stop_the_others()
    {
        Start();
        var results = Get<IRewardsService>()
            .Receive([new TokenReward(5, "RemovedUnit"), null!, new DiamondReward(3)], "test");
        // Results keep the order of the rewards passed in, and an unknown unit or a null entry
        // yields a failure in its place instead of an exception.
        Assert.Equal([false, false, true], results.Select(result => result is RewardResultSuccess));
        Assert.Equal(3, Me.Diamonds);
    }

    [Fact]
    public void Surplus_tokens_become_diamonds_once()
    {
        SetSection("economic_settings", """{"diamondsByTokens":[3,3,3,3,3,3]}""");
        Start();
        // The token price of upgrading without a level limit is the number of tokens that Tank can
        // still use; tokens above it are surplus.
        var needed = Get<IUnitUpgradeService>().TargetUnitState("Tank", 1, int.MaxValue).TokenPrice.Amount;

        Grant(new TokenReward(needed - 70, "Tank"));
        // Tank is 70 tokens short, so 70 of the 90 are kept and the other 20 become 60 diamonds at
        // 3 each.
        Assert.Equal([("diamond", 60), ("Tank", 70)], Received(new TokenReward(90, "Tank")));

        // These 20 go straight to the user without conversion. The next grant converts just its
        // own token, giving 3 diamonds and not 63.
        UserService.AddReward(new TokenReward(20, "Tank"), "test");
        Assert.Equal([("diamond", 3)], Received(new TokenReward(1, "Tank")));
    }

    [Fact]
    public void Random_rarity_tokens_unlock_new_units_first_and_skip_excluded_ones()
    {
        SetSection("meta_config", """{"startUnits":[{"id":"Tank","level":1}],"cantFindFirstTokens":["Buffer"]}""");
        Start();
        string GrantOne() => Assert.Single(Received(new RandomRarityTokenReward(1, "common"))).Id;

        // The draw is random, so the two ids are sorted before comparison; both missing units must
        // come before any repeat.
        Assert.Equal(["Helicopter", "Hovercraft"], new[] { GrantOne(), GrantOne() }.Order());
        Assert.All(Enumerable.Range(0, 10), _ => Assert.NotEqual("Buffer", GrantOne()));
    }

    [Theory]
    [InlineData("relic")]
    [InlineData("unknown")]
    public void Random_tokens_of_a_rarity_without_a_unit_to_find_are_not_charged(string rarity)
    {
        Start();
        Grant(new DiamondReward(5));
        // The price equals the whole balance, so even a charge without a refund would show in the
        // last assertion.
        var offer = new CommonOffer("offer", new DiamondsPrice(5), new RandomRarityTokenReward(1, rarity));
        Assert.IsType<OfferResultFail>(Finish(Get<IOffersService>().ReceiveAsync(offer, "test")));
        Assert.Equal(5, Me.Diamonds);
    }

    [Fact]
    public void Repositories_keep_records_of_a_newer_version_and_refuse_a_second_icon()
    {
        Start();
        var stored = Get<IRepositoryService>().Inner("rewards_data").Inner("reward_repositories").Build();
        // No reward type here has this key, so the record can survive only if saving carries over
        // entries it does not understand.
        stored.Save("event_coins", JArray.Parse("[{'key':'future_coins','amount':9}]"));
        Host.Preferences.SetString("newest_game_version", "99.0.0");

        Grant(new EventCoinsReward(50));
        Grant(new EventCoinsReward(-20));

        // 50 - 20 = 30 for the known coins, while the unknown record keeps its 9.
        Assert.Equal("""[{"key":"event_coins","amount":30},{"key":"future_coins","amount":9}]""",
            stored.Load<JArray>("event_coins")!.ToString(Formatting.None));
        Assert.IsType<RewardResultSuccess>(Grant(new ProfileIconReward { Id = "A" }));
        Assert.IsType<RewardResultFail>(Grant(new ProfileIconReward { Id = "A" }));
    }

    private IPriceResult Pay(IPrice price) => Finish(Get<IPricesService>().PurchaseAsync(price, "test"));

    private (string Id, int Amount)[] Received(IReward reward) =>
        [.. ((RewardResultSuccess)Grant(reward)).ReceivedRewards.Cast<IClientReward>().Select(entry => (entry.Id, entry.Amount))];
}
