/*
 * Holds the offer list and the settings for store results, which the offers service and its
 * processors read. JSON fills only the offers, through the parameterless constructor, and Override
 * takes over the values of another config.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Offers;

[JsonObject(MemberSerialization.OptIn)]
public sealed class OffersConfig(bool logExceptionIfOfferNotFound, SerializedType[] restorableRewards, params IOffer[] offers)
    : IOffersConfig
{
    public OffersConfig() : this(false, [])
    {
    }

    /// <summary>
    /// Each access creates a new instance, so calling Override on one does not affect another.
    /// </summary>
    public static OffersConfig Empty => new();

    public bool LogExceptionIfOfferNotFound { get; private set; } = logExceptionIfOfferNotFound;
    [JsonProperty("offers")] public IOffer[]? Offers { get; private set; } = offers;
    public SerializedType[] RestorableRewards { get; } = restorableRewards;

    public void Override(IOffersConfig data)
    {
        LogExceptionIfOfferNotFound = data.LogExceptionIfOfferNotFound;
        // A null entry throws before Offers is replaced. A null array is accepted, and
        // OffersService.Initialize treats it as empty.
        if (data.Offers?.Any(offer => offer == null) == true)
            throw new NullReferenceException("Deserialize object contains null reference. Check OffersConfig override.");
        Offers = data.Offers;
    }
}
