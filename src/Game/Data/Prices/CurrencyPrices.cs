/*
 * Gives each game currency its own price type with a fixed JSON key and a mutable value. The
 * self-referencing type parameter lets the shared Merge return the concrete type, and the
 * interface behind it throws for a price of another type.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Prices;

/// <summary>Base class of the prices in one game currency. Unlike free, ad and store prices, they compare by reference.</summary>
public abstract class CurrencyPrice<T>(string key, int value) : IPrice, IConcretePriceMergeable<T> where T : CurrencyPrice<T>
{
    [JsonProperty("key")]
    public string Key => key;

    [JsonProperty("value")]
    public int Value { get; set; } = value;

    public T Merge(T price)
    {
        // Cloning keeps the concrete type without knowing its constructor and leaves both inputs
        // unchanged: 50 and 30 give a new price of 80.
        var merged = (T)MemberwiseClone();
        merged.Value += price.Value;
        return merged;
    }
}

public sealed class CoinsPrice(int value = 0) : CurrencyPrice<CoinsPrice>("coins_price", value);

public sealed class DiamondsPrice(int value = 0) : CurrencyPrice<DiamondsPrice>("diamonds_price", value);

public sealed class ArenaCoinsPrice(int value = 0) : CurrencyPrice<ArenaCoinsPrice>("arena_coins_price", value);

public sealed class EventCoinsPrice(int value) : CurrencyPrice<EventCoinsPrice>("event_coins_price", value);

public sealed class SummonSparkPrice(int value = 0) : CurrencyPrice<SummonSparkPrice>("summon_spark_price", value);
