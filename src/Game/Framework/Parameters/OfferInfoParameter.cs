using Newtonsoft.Json;

namespace Skirmish.Framework.Parameters;

/// Says which offer a purchase comes from.
[JsonObject(MemberSerialization.OptIn)]
public sealed class OfferInfoParameter(string offerId, bool isForceOpen, string sourcePlacement) : IParameterJson
{
    public string Key => "offer_info_parameter";

    [JsonProperty("offerId")]
    public string OfferId { get; } = offerId;

    /// Whether the offer's screen opened by itself.
    [JsonProperty("isForceOpen")]
    public bool IsForceOpen { get; } = isForceOpen;

    [JsonProperty("sourcePlacement")]
    public string SourcePlacement { get; } = sourcePlacement;
}
