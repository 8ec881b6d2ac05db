using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Offers;

/// <summary>
/// Links a price result to the offer purchase that caused it. The store saves it with a pending payment, so the purchase can
/// finish after a restart.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
[method: JsonConstructor]
public readonly record struct OfferTransactionParameter(
    [property: JsonProperty("offer")] IOffer Offer,
    [property: JsonProperty("transaction_id")] string TransactionId,
    [property: JsonProperty("placement")] string Placement) : IParameterJson
{
    public string Key => "offer_transaction";

    public override int GetHashCode() => HashCode.Combine(Offer, TransactionId);
}
