/*
 * Tests the data rules of the economy: how rewards and prices are read from JSON, multiplied,
 * merged, valued and sorted, and how offer rotation is stored. The JSON tests go through Read,
 * which applies the shared converters. The profit and sorting tests share one ProfitUtil, so a
 * change to its table affects both.
 */
using Newtonsoft.Json;
using Skirmish.App;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Purchase;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.Economy.Presentation;
using Skirmish.Economy.Repositories;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Economy;

public sealed class EconomyRecordsTests : GameTest
{
    private static readonly ProfitUtil profit = new(
        new ProfitSettings
        {
            DiamondPrice = 0.0099f,
            Prices = [new("sku", 0.99f)],
            ConvertTable =
            [
                new() { ProductId = "chest", CountDiamonds = 50 },
                new() { ProductId = "coin", CountDiamonds = 0.1f },
                new() { ProductId = "noAds", CountDiamonds = 200 },
            ],
        },
        new Dictionary<string, InAppData> { ["pack"] = new("pack", BillingProductKind.Consumable, "sku") });

    /// <summary>
    /// An id wins over a name, but a coin keeps its key as its id. The noAds amount of 5 is
    /// dropped, and the rarity token builds its id from the key and the lower-cased rarity.
    /// </summary>
    [Theory]
    [InlineData("{'key':'key','name':'chest','amount':2}", "chest", 2)]
    [InlineData("{'key':'key','id':'chest','name':'other','amount':2}", "chest", 2)]
    [InlineData("{'key':'coin','id':'stray','amount':7}", "coin", 7)]
    [InlineData("{'key':'token','id':'Tank','amount':3}", "Tank", 3)]
    [InlineData("{'key':'noAds','amount':5}", "noAds", 0)]
    [InlineData("{'key':'profile_icon','id':'Star'}", "Star", 0)]
    [InlineData("{'key':'random_rarity_token','rareType':'Epic','amount':4}", "random_rarity_token_epic", 4)]
    public void Rewards_are_read_and_survive_being_stored(string json, string id, int amount)
    {
        // The reward is read, written without the converters and read again, so the stored form
        // must be readable too.
        var reward = Read<IClientReward>(JsonConvert.SerializeObject(Read<IClientReward>(json)))!;

        Assert.Equal((id, amount), (reward.Id, reward.Amount));
    }

    /// <summary>
    /// Either key spelling and either id field is accepted, but in-app with both id fields gives
    /// null, as does a bare number.
    /// </summary>
    [Theory]
    [InlineData("{'key':'inapp','id':'p'}", "p")]
    [InlineData("{'key':'in-app','id':'p'}", "p")]
    [InlineData("{'key':'inapp','productId':'p'}", "p")]
    [InlineData("{'key':'in-app','id':'p','productId':'q'}", null)]
    [InlineData("5", null)]
    public void Old_store_prices_are_rewritten_and_malformed_ones_read_as_null(string json, string? productId)
    {
        Host.Log.PrintToConsole = false;

        Assert.Equal(productId == null ? null : new InAppPrice(productId), Read<IPrice>(json));
    }

    [Fact]
    public void Rarity_price_resolves_to_its_first_matching_entry()
    {
        // Both entries have rarity 2, which matches RareType.Rare, so ads wins only by coming
        // first.
        var price = (RarityPrice)Read<IPrice>("""
            {'key':'rarity_price','prices':[{'rareType':2,'price':{'key':'ads'}},{'rareType':2,'price':{'key':'free'}}]}
            """)!;

        Assert.Equal(new AdsPrice(), price.Get(RareType.Rare));
    }

    /// <summary>
    /// 3 × 1.5 = 4.5 becomes 5. The float 1.1 is slightly more than 1.1, yet 100 must give 110 and
    /// not 111. A multiplier of 0 leaves the amount as it is.
    /// </summary>
    [Theory]
    [InlineData(3, 1.5f, 5)]
    [InlineData(100, 1.1f, 110)]
    [InlineData(7, 0, 7)]
    public void Multiplying_rounds_up_a_copy(int amount, float multiplier, int expected)
    {
        var coins = new CoinReward(amount);

        Assert.Equal((expected, amount), (((CoinReward)new[] { coins }.Multiply(multiplier).Single()).Amount, coins.Amount));
    }

    [Fact]
    public void Rewards_and_prices_merge_by_id()
    {
        // Coins add up to 10 + 20 = 30 without the bonus of 5, while tokens stay apart by unit.
        IReward[] rewards = [new CoinReward(10, 5), new TokenReward(3, "A"), new TokenReward(1, "B"), new CoinReward(20)];
        IPriceMergeable key = new KeyPrice("k", 1);

        Assert.Equal([("coin", 30), ("A", 3), ("B", 1)], rewards.MergeRewards().Select(reward => (reward.Id, reward.Amount)));
        Assert.Equal(3, ((KeyPrice)key.Merge(new KeyPrice("k", 2))).Amount);
        Assert.Throws<ArgumentException>(() => key.Merge(new KeyPrice("other", 2)));
    }

    /// <summary>
    /// The chest counts once despite its amount of 0: 50 + 100 × 0.1 = 60 diamonds, 60 × 0.0099 =
    /// 0.594, and 0.594 / 0.99 = 0.6.
    /// </summary>
    [Fact]
    public void Profit_is_the_diamond_value_over_the_price() => Assert.Equal(
        0.6f, profit.GetProfitPercents(new InAppPrice("pack"), [new KeyReward("chest", 0), new CoinReward(100)]), 0.0001f);

    [Fact]
    public void Rewards_are_shown_most_valuable_first()
    {
        var units = new Dictionary<string, UnitData> { ["A"] = new() { RareType = RareType.Epic }, ["B"] = new() };
        IClientReward[] sorted =
        [
            new NoAdsReward(), new DiamondReward(1), new CoinReward(500), new CoinReward(100), new KeyReward("chest", 1),
            new TokenReward(1, "A"), new TokenReward(9, "B"), new RandomRarityTokenReward(1, "relic"), new ArenaCoinsReward(9),
        ];

        // The sort is stable and starts from the reverse order, so a tie between neighbours would
        // fail. Kind comes before worth: 1 diamond precedes 500 coins, which are worth 50.
        Assert.Equal(sorted, Enumerable.Reverse(sorted).Order(new RewardsComparer(units, profit)));
    }

    [Fact]
    public void Offer_rotation_is_stored_per_offer()
    {
        var storage = new MemoryRepositoryService();
        var rotations = new PriorityRewardRepositorieses(storage);
        rotations.SetPriority("a", 3);
        // Setting an entry reaches the storage with no save call, and the second value replaces
        // the first.
        rotations.GetTypeIndexes("a")[UnitType.Helicopter] = 1;
        rotations.GetTypeIndexes("a")[UnitType.Helicopter] = 2;

        var loaded = new PriorityRewardRepositorieses(storage);

        Assert.Equal((3, 2, 0),
            (loaded.GetPriority("a"), loaded.GetTypeIndexes("a")[UnitType.Helicopter], loaded.GetPriority("b")));
    }

    private static T? Read<T>(string json) => JsonConvert.DeserializeObject<T>(json, CommonConverters.JsonConverters);
}
