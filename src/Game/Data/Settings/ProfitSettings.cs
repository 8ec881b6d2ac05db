namespace Skirmish.Data.Settings;

/// <summary>The values from which an offer's advertised profit is calculated.</summary>
public sealed record ProfitSettings
{
    /// <summary>The price of one diamond in real money.</summary>
    public float DiamondPrice { get; init; }

    public IReadOnlyList<PurchasePriceConfig> Prices { get; init; } = [];
    public IReadOnlyList<CurrencyConvertConfig> ConvertTable { get; init; } = [];
}

public sealed record PurchasePriceConfig(string PurchaseId, float Price);

/// <summary>The worth of one unit of a product in diamonds.</summary>
public sealed record CurrencyConvertConfig
{
    public float CountDiamonds { get; init; }

    /// <summary>The key or the id of the reward.</summary>
    public string ProductId { get; init; } = "";
}
