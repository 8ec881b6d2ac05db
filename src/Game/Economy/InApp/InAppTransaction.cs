using Newtonsoft.Json;
using Skirmish.Framework.Parameters;

namespace Skirmish.Economy.InApp;

/// <summary>A store purchase with everything needed to grant it, also after a restart.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class InAppTransaction()
{
    public InAppTransaction(string productId, string placement, IParameter[]? parameters)
        : this(productId, placement, null, parameters)
    {
    }

    public InAppTransaction(string productId, string placement, string? transactionId, IParameter[]? parameters) : this()
    {
        ProductId = productId;
        Placement = placement;
        TransactionId = transactionId;
        Parameters = parameters;
    }

    [JsonProperty("p_id"), JsonPropertyAlias("product_id")]
    public string ProductId { get; private set; } = "";

    [JsonProperty("plc"), JsonPropertyAlias("placement")]
    public string Placement { get; private set; } = "";

    /// <summary>Chosen by the buyer. Null for a purchase that the store delivered without a stored transaction.</summary>
    [JsonProperty("t_id"), JsonPropertyAlias("transaction_id")]
    public string? TransactionId { get; private set; }

    /// <summary>The store's own id, set when the store first delivers the payment.</summary>
    [JsonProperty("p_t_id"), JsonPropertyAlias("product_transaction_id")]
    public string? ProductTransactionId { get; private set; }

    [JsonProperty("prm"), JsonPropertyAlias("parameters"), System.Diagnostics.CodeAnalysis.AllowNull]
    public IParameter[] Parameters { get; private set => field = value ?? []; } = [];

    public InAppTransaction WithProductTransactionId(string? id)
    {
        ProductTransactionId = id;
        return this;
    }
}

public static class InAppExtensions
{
    /// <summary>Returns a copy that can be stored.</summary>
    public static InAppTransaction RemoveNonJsonParameters(this InAppTransaction transaction) =>
        transaction.WithParameters([.. transaction.Parameters.OfType<IParameterJson>()]);

    public static InAppTransaction WithParameters(this InAppTransaction transaction, params IParameter[] parameters) =>
        new InAppTransaction(transaction.ProductId, transaction.Placement, transaction.TransactionId, parameters)
            .WithProductTransactionId(transaction.ProductTransactionId);
}
