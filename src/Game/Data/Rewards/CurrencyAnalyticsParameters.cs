using Newtonsoft.Json;
using Skirmish.Framework.Parameters;

namespace Skirmish.Data.Rewards;

/// <summary>The member names are sent to analytics as they are written.</summary>
public enum IncomeSource { free = 0, ad = 1, soft = 2, hard = 3, paid = 4 }

public interface ICurrencyAnalyticsParameter : IParameterJson;

/// <summary>How a currency was obtained.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CurrencyIncomeAnalyticsParameter(IncomeSource source) : ICurrencyAnalyticsParameter
{
    public string Key => "currency_income";

    [JsonProperty("source")]
    public IncomeSource Source => source;
}

/// <summary>What a currency was spent on.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CurrencyOutcomeAnalyticsParameter(string purchasedProductId) : ICurrencyAnalyticsParameter
{
    public string Key => "currency_outcome";

    [JsonProperty("purchasedProductId")]
    public string PurchasedProductId { get; set; } = purchasedProductId;
}
