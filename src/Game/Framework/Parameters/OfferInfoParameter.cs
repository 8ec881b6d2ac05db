using Newtonsoft.Json;

namespace Skirmish.Framework.Parameters;

/// <summary>Identifies the offer that a purchase came from.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class OfferInfoParameter(string offerId, bool isForceOpen, string sourcePlacement) : IParameterJson
{
    public string Key => "offer_info_parameter";

    [JsonProperty("offerId")]
    public string OfferId { get; } = offerId;

    /// <summary>True if the game opened the offer's screen automatically.</summary>
    [JsonProperty("isForceOpen")]
    public bool IsForceOpen { get; } = isForceOpen;

    [JsonProperty("sourcePlacement")]
    public string SourcePlacement { get; } = sourcePlacement;
}
