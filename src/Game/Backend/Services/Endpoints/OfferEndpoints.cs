/*
 * Defines the requests and responses for generated offers and the models that the game reads them
 * through. GenerateOffersRequest returns a list of Offer records with a hash; FetchOffersResult
 * wraps each record in an OfferModel and exposes it as IOffer. Loot and custom data stay raw JSON
 * until a caller asks for them as a type of its own, and the model then keeps the converted
 * object.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>
/// An offer that the publisher's server generates for one player. The game's own offers are in its configuration.
/// </summary>
public sealed record Offer : HashableRecord
{
    [JsonProperty("id")] public string? Id { get; init; }
    [JsonProperty("uniqueId")] public string? PublicationId { get; init; }
    /// <summary>
    /// Read from Unix seconds, so 86400 becomes 2 January 1970, 00:00 UTC. A missing or null value
    /// stays null.
    /// </summary>
    [JsonProperty("start"), JsonConverter(typeof(UnixDateTimeConverter))] public DateTime? StartAt { get; init; }
    [JsonProperty("expireAt"), JsonConverter(typeof(UnixDateTimeConverter))] public DateTime? ExpireAt { get; init; }
    [JsonProperty("priority")] public int? Priority { get; init; }
    [JsonProperty("offerType")] public int? OfferType { get; init; }
    [JsonProperty("version")] public int Version { get; init; }
    [JsonProperty("productId")] public string? ProductId { get; init; }
    [JsonProperty("discountProductId")] public string? DiscountProductId { get; init; }
    [JsonProperty("discountValue")] public string? DiscountValue { get; init; }
    /// <summary>
    /// The JSON name differs from the property name, so the attribute is what binds the two;
    /// renaming the property leaves the wire format alone.
    /// </summary>
    [JsonProperty("extra")] public string? TrackingPayload { get; init; }
    [JsonProperty("loot")] public JToken? Loot { get; init; }
    [JsonProperty("customData")] public JToken? CustomDataJson { get; init; }
}

/// <summary>An offer for one player.</summary>
public interface IOffer : IHashable
{
    string? Id { get; }
    string? PublicationId { get; }
    DateTime? StartAt { get; }
    DateTime? ExpireAt { get; }
    int? Priority { get; }
    int? OfferType { get; }
    int Version { get; }
    string? ProductId { get; }
    string? DiscountProductId { get; }
    string? DiscountValue { get; }

    /// <summary>For analytics.</summary>
    string? TrackingPayload { get; }

    JToken? Loot { get; }
    JToken? CustomData { get; }

    /// <summary>Converts the loot once, and returns the same object afterwards.</summary>
    T? GetDeserializedLoot<T>(JsonSerializerSettings? settings = null);

    /// <summary>Converts the data once, and returns the same object afterwards.</summary>
    T? GetDeserializedCustomData<T>(JsonSerializerSettings? settings = null);
}

public interface IFetchOffersResult : IHashable
{
    /// <summary>In the server's order.</summary>
    IReadOnlyList<IOffer> Offers { get; }
}

/// <summary>
/// Reads the plain values straight from the wrapped record. Loot and custom data are instead copied
/// to settable properties at construction, so replacing them does not change the record.
/// </summary>
public sealed class OfferModel(Offer offer) : IOffer
{
    /// <summary>
    /// One holder per JSON value, so that converting the loot does not affect the custom data. They
    /// make the model stateful: the cached objects live as long as it does.
    /// </summary>
    private readonly ConvertedJson deserializedLoot = new(), deserializedCustomData = new();

    public string? Hash => offer.Hash;
    public string? Id => offer.Id;
    public string? PublicationId => offer.PublicationId;
    public DateTime? StartAt => offer.StartAt;
    public DateTime? ExpireAt => offer.ExpireAt;
    public int? Priority => offer.Priority;
    public int? OfferType => offer.OfferType;
    public int Version => offer.Version;
    public string? ProductId => offer.ProductId;
    public string? DiscountProductId => offer.DiscountProductId;
    public string? DiscountValue => offer.DiscountValue;
    public string? TrackingPayload => offer.TrackingPayload;

    /// <summary>A change after the first <see cref="GetDeserializedLoot"/> does not affect its result.</summary>
    public JToken? Loot { get; set; } = offer.Loot;

    /// <summary>A change after the first <see cref="GetDeserializedCustomData"/> does not affect its result.</summary>
    public JToken? CustomData { get; set; } = offer.CustomDataJson;

    /// <summary>
    /// The settings matter only for the call that converts. Callers share the resulting object, so
    /// a change made by one is seen by the others.
    /// </summary>
    public T? GetDeserializedLoot<T>(JsonSerializerSettings? settings = null) =>
        deserializedLoot.As<T>(Loot, settings);

    public T? GetDeserializedCustomData<T>(JsonSerializerSettings? settings = null) =>
        deserializedCustomData.As<T>(CustomData, settings);
}

public sealed class FetchOffersResult(IEnumerable<Offer> offers, string hash) : IFetchOffersResult
{
    /// <summary>
    /// Built once in the constructor. Creating the models on each read would lose their converted
    /// loot and any replaced JSON.
    /// </summary>
    public IReadOnlyList<IOffer> Offers { get; } = [.. offers.Select(offer => new OfferModel(offer))];
    public string Hash => hash;
}

public sealed class GenerateOffersResponse : HashableListResponse<Offer>
{
    /// <summary>
    /// Another name for Result, not a copy: changes to this list change the response.
    /// </summary>
    public List<Offer> Offers => Result;
}

[HttpGet("/v1/offers/generate")]
public sealed record GenerateOffersRequest(
    Session Session, [Required, QueryParameter("version")] IEnumerable<int> Versions,
    [QueryParameter("deviceId")] string? DeviceId, [QueryParameter("idfa")] string? Idfa,
    [QueryParameter("abGroup")] string? ABGroup = null) : HttpSessionRequest<GenerateOffersResponse>(Session)
{
    /// <summary>
    /// Replaces the generated property with a copy taken at construction, so a later change to the
    /// caller's array cannot alter the request. A null sequence stays null instead of throwing
    /// here, which leaves it to the check for required members.
    /// </summary>
    public IEnumerable<int> Versions { get; } = Versions?.ToArray()!;
}

/// <summary>Restores all offers. For development.</summary>
[HttpGet("/v1/offers/reset")]
public sealed record ResetDevOffersRequest(Session Session) : HttpSessionRequest(Session);
