using Newtonsoft.Json;

namespace Skirmish.Data.Rewards;

public sealed class CoinReward(int amount, int bonusAmount)
    : CountedReward("coin", ProductType.SoftCurrency, "coin", amount), IAnalyticReward
{
    public CoinReward() : this(0, 0)
    {
    }

    public CoinReward(int amount) : this(amount, 0)
    {
    }

    /// <summary>Granted on top of the amount. It is not serialized, scaled or merged.</summary>
    public int BonusAmount => bonusAmount;

    int IAnalyticReward.Amount => Amount >= 1 ? Amount + BonusAmount : Amount;

    public override IClientReward Merge(IClientReward other) => new CoinReward(Amount + other.Amount);
}

public sealed class DiamondReward(int amount) : CountedReward("diamond", ProductType.HardCurrency, "diamond", amount);

public sealed class AccountLevelExpReward(int amount)
    : CountedReward("exp", ProductType.AccountLevelExp, "player_account_level", amount);

public sealed class ArenaCoinsReward(int amount) : CountedReward("arena_coins", ProductType.ArenaCoins, "arenacoins", amount);

public sealed class EventCoinsReward(int amount) : CountedReward("event_coins", ProductType.EventCoins, "event_coins", amount);

public sealed class SummonSparkReward(int amount)
    : CountedReward("summon_spark", ProductType.SummonSpark, "summon_sparks", amount);

public sealed class TokenReward(int amount, string id) : CountedReward("token", ProductType.Token, "unit_tokens", amount)
{
    /// <summary>The unit id.</summary>
    [JsonProperty("id")]
    public override string Id { get; set; } = id;
}

public sealed class KeyReward(string name, int amount) : CountedReward("key", ProductType.Key, "chest_keys", amount)
{
    /// <summary>The id of the chest that the keys open. In JSON, "name" is used when "id" is absent.</summary>
    [JsonProperty("id")]
    public override string Id { get; set; } = name;
}
