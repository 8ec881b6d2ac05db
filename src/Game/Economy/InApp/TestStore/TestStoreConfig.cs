using System.Globalization;
using Newtonsoft.Json;

namespace Skirmish.Economy.InApp.TestStore;

/// <summary>The test store's own price list, which a real store would keep on its server.</summary>
public sealed class TestStoreConfig
{
    public const string FileName = "test_store.json";

    public static TestStoreConfig Current => Host.Current.Assets.Get<TestStoreConfig>(FileName);

    /// <summary>The title is a text key. Prices of 0 and 0.01 mean "no price" to the shop.</summary>
    public sealed record Product(decimal Price, [property: RequiredContent] string Title);

    /// <summary>ISO currency code.</summary>
    [JsonProperty("currency"), RequiredContent]
    public string Currency { get; init; } = "";

    [JsonProperty("priceFormat"), RequiredContent]
    public string PriceFormat { get; init; } = "";

    /// <summary>Seconds until an order placed with "pay later" is paid. A restart pays it at once.</summary>
    [JsonProperty("payLaterSeconds")]
    public float PayLaterSeconds { get; init; }

    [JsonProperty("creditPerWeek"), RequiredContent]
    public decimal CreditPerWeek { get; init; }

    [JsonProperty("maxCredit"), RequiredContent]
    public decimal MaxCredit { get; init; }

    /// <summary>By purchase id.</summary>
    [JsonProperty("products")]
    public Dictionary<string, Product> Products { get; init; } = [];

    public string Format(decimal price) => string.Format(CultureInfo.InvariantCulture, PriceFormat, price);
}
