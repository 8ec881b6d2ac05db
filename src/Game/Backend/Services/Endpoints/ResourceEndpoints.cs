/*
 * Defines the wire format for resource requests, giveaways and resource trades: the records read
 * from JSON, the responses that hold them and the requests that fetch or change them. Request
 * records pair a route with a session and, where data is sent, a nested Body record; a second
 * constructor builds that body from plain values. The server can answer with a request that has no
 * metadata, meaning that none is open, and the response classes remove such entries after parsing
 * so that callers need to test only for null.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>A player's request for a resource, which members of the same chat channel fulfil.</summary>
public sealed record ResourceRequest
{
    /// <summary>Null if the player has no request.</summary>
    [JsonProperty("metadata")] public ResourceRequestDetails? Details { get; init; }

    [JsonProperty("messageId")] public string? MessageId { get; init; }
    [JsonProperty("userId")] public string? UserId { get; init; }
    /// <summary>
    /// Has no converter, so Json.NET reads it as date text, unlike the Unix seconds of
    /// NextRequestTime.
    /// </summary>
    [JsonProperty("created_at")] public DateTime? CreatedAt { get; init; }
    [JsonProperty("updated_at")] public DateTime? UpdatedAt { get; init; }
    [JsonProperty("is_closed")] public bool IsClosed { get; init; }
}

public sealed record ResourceRequestDetails
{
    [JsonProperty("requestHelpChannelId")] public string? ChannelId { get; init; }
    [JsonProperty("requestItemId")] public string? ResourceId { get; init; }
    /// <summary>
    /// The two counts are easy to mix up: this one reads requestItemCount, and RequestedAmount
    /// reads requestItemMaxCount. Either is 0 if the JSON lacks it.
    /// </summary>
    [JsonProperty("requestItemCount")] public int Amount { get; init; }
    [JsonProperty("requestItemMaxCount")] public int RequestedAmount { get; init; }

    /// <summary>
    /// Unix seconds; null if the server sends no time.
    /// </summary>
    [JsonProperty("requestHelpNextTimestamp"), JsonConverter(typeof(UnixDateTimeConverter))]
    public DateTime? NextRequestTime { get; init; }
}

/// <summary>Limits the requests of the players.</summary>
public interface IResourceRequestConfig
{
    int Period { get; }

    /// <summary>By resource id.</summary>
    IReadOnlyDictionary<string, ResourceConfig>? Resources { get; }
}

/// <summary>The custom game configuration "lives_config".</summary>
public sealed record ResourceRequestConfig : IResourceRequestConfig
{
    /// <summary>
    /// Also the key with which GetResourceRequestConfigAsync looks up the configuration, so it must
    /// match the name on the server.
    /// </summary>
    public const string ID = "lives_config";

    [JsonProperty("requestTimeLimit")] public int Period { get; init; }

    /// <summary>
    /// A null in the JSON is skipped and leaves the property at its default, which is also null;
    /// readers must be ready for a missing dictionary.
    /// </summary>
    [JsonProperty("resources", NullValueHandling = NullValueHandling.Ignore)]
    public IReadOnlyDictionary<string, ResourceConfig>? Resources { get; init; }
}

public sealed record ResourceConfig([property: JsonProperty("maxCount")] int MaxCount);

/// <summary>
/// Holds what was not accepted. SendRequestedResourceAsync subtracts it from the amount offered to
/// find what was delivered.
/// </summary>
public sealed record ResourceRequestFulfillResult([property: JsonProperty("itemsReturned")] int ReturnedAmount);

/// <summary>Items that a player gives to a group.</summary>
public sealed record Giveaway
{
    [JsonProperty("messageId")] public string? MessageId { get; init; }
    [JsonProperty("userId")] public string? UserId { get; init; }
    [JsonProperty("metadata")] public GiveawayDetails? Details { get; init; }
    [JsonProperty("created_at")] public DateTime? CreatedAt { get; init; }
    [JsonProperty("updated_at")] public DateTime? UpdatedAt { get; init; }
    [JsonProperty("is_closed")] public bool IsClosed { get; init; }
}

public sealed record GiveawayDetails
{
    [JsonProperty("channelId")] public string? ChannelId { get; init; }
    [JsonProperty("messageId")] public string? MessageId { get; init; }
    /// <summary>
    /// Null, not empty, if the JSON has no such list.
    /// </summary>
    [JsonProperty("winnersUserIds")] public List<string>? WinnerUserIds { get; init; }
    [JsonProperty("itemCount")] public long ItemCount { get; init; }
    [JsonProperty("itemId")] public long ItemId { get; init; }
    [JsonProperty("itemMaxCount")] public long ItemMaxCount { get; init; }
}

/// <summary>
/// From and to in the JSON are seen from the player's side: the from fields are the items given
/// away, the to fields the items received for them.
/// </summary>
public sealed record TradeResourceResult
{
    [JsonProperty("from_entity")] public long SentItemId { get; init; }
    [JsonProperty("from_quantity")] public long SentItemCount { get; init; }
    [JsonProperty("to_entity")] public long WantedItemId { get; init; }
    [JsonProperty("to_quantity")] public long WantedItemCount { get; init; }
    [JsonProperty("type")] public int TradeType { get; init; }
    /// <summary>
    /// Kept as text; a reader has to parse it separately.
    /// </summary>
    [JsonProperty("client_reward")] public string? ClientRewardJson { get; init; }
}

/// <summary>The result is null if the player has no open request.</summary>
public abstract class ResourceRequestResponse : HttpResponseBase<ResourceRequest?>
{
    /// <summary>
    /// Runs after the answer arrives and normalises it, for both creating and reading a request.
    /// </summary>
    public override async Task DeconstructMessageAsync()
    {
        // Has to come first, because the result is only there to inspect once the base class has
        // read the message.
        await base.DeconstructMessageAsync();
        // An answer such as {} parses to a record whose details are null. Clearing it lets
        // GetResourceRequestAsync return null instead of an empty request.
        if (Result?.Details == null) Result = null;
    }
}

public sealed class CreateResourceReqResponse : ResourceRequestResponse;

public sealed class GetResourceReqResponse : ResourceRequestResponse
{
    public ResourceRequest? ResourceRequest => Result;
}

/// <summary>The result contains only open requests.</summary>
public sealed class GetGroupResourceReqResponse : HttpResponseBase<List<ResourceRequest>>
{
    public override async Task DeconstructMessageAsync()
    {
        await base.DeconstructMessageAsync();
        // Filters the list in place and also drops null entries. An answer without a list stays
        // null.
        Result?.RemoveAll(request => request?.Details == null);
    }
}

public sealed class FulfillResourceReqResponse : HttpResponseBase<ResourceRequestFulfillResult>;

public sealed class CreateGiveawayResponse : HttpResponseBase<Giveaway>;

public sealed class TradeResourceResponse : HttpResponseBase<TradeResourceResult>;

[HttpPost("/v1/lives/request")]
public sealed record CreateResourceReqRequest(
    Session Session, [Required, BodyParameter] CreateResourceReqRequest.Body RequestBody)
    : HttpSessionRequest<CreateResourceReqResponse>(Session)
{
    /// <summary>
    /// Lets callers pass plain values; the primary constructor takes the finished body.
    /// </summary>
    public CreateResourceReqRequest(Session session, string channelId, string itemKey)
        : this(session, new Body(channelId, itemKey))
    {
    }

    /// <summary>
    /// The resource id of the callers is sent under the name itemKey.
    /// </summary>
    public sealed record Body(
        [Required][property: JsonProperty("channelId")] string ChannelId,
        [Required][property: JsonProperty("itemKey")] string ItemKey) : WireRecord;
}

[HttpPost("/v1/lives/response")]
public sealed record FulfillResourceReqRequest(
    Session Session, [Required, BodyParameter] FulfillResourceReqRequest.Body RequestBody)
    : HttpSessionRequest<FulfillResourceReqResponse>(Session)
{
    /// <summary>
    /// Channel, item and recipient are all strings, so keep their order in step with Body; a swap
    /// would compile.
    /// </summary>
    public FulfillResourceReqRequest(Session session, string channelId, string itemKey, int amount, string recipientUserId)
        : this(session, new Body(channelId, itemKey, amount, recipientUserId))
    {
    }

    /// <summary>
    /// Adds a range check to the base validation, since a missing count would be 0 and Required
    /// does not catch that for an int.
    /// </summary>
    public override void ValidateRequest()
    {
        base.ValidateRequest();
        // Rejects 0 and negative amounts; 1 is the smallest that passes.
        // SendRequestedResourceAsync filters these out earlier, so this guards requests that are
        // built directly.
        if (RequestBody.Amount <= 0) throw new ArgumentException(nameof(Body.Amount));
    }

    public sealed record Body(
        [Required][property: JsonProperty("channelId")] string ChannelId,
        [Required][property: JsonProperty("itemKey")] string ItemKey, [property: JsonProperty("itemCount")] int Amount,
        [Required][property: JsonProperty("userId")] string RecipientUserId) : WireRecord;
}

[HttpGet("/v1/lives")]
public sealed record GetResourceReqRequest(Session Session) : HttpSessionRequest<GetResourceReqResponse>(Session);

/// <summary>
/// Needs no id, as the session alone tells whose request to remove. The answer is untyped, so the
/// state afterwards must be read with GetResourceReqRequest.
/// </summary>
[HttpPost("/v1/lives/remove")]
public sealed record RemoveResourceReqRequest(Session Session) : HttpSessionRequest(Session);

/// <summary>
/// The placeholder in the route has the name of the GroupId parameter, so rename them together.
/// </summary>
[HttpGet("/v1/groups/{GroupId}/request_resources/active")]
public sealed record GetGroupResourceReqRequest(Session Session, string GroupId)
    : HttpSessionRequest<GetGroupResourceReqResponse>(Session);

[HttpPost("/v1/groups/{GroupId}/giveaways_resources/give")]
public sealed record CreateGiveawayRequest(
    Session Session, string GroupId, [Required, BodyParameter] CreateGiveawayRequest.Body RequestBody)
    : HttpSessionRequest<CreateGiveawayResponse>(Session)
{
    /// <summary>
    /// The group id stays outside the body because it belongs to the route.
    /// </summary>
    public CreateGiveawayRequest(Session session, string groupId, long itemId, long itemCount)
        : this(session, groupId, new Body(itemId, itemCount))
    {
    }

    public sealed record Body(
        [property: JsonProperty("itemId")] long ItemId, [property: JsonProperty("itemCount")] long ItemCount) : WireRecord;
}

[HttpPost("/v1/groups/{GroupId}/giveaways_resources/claim")]
public sealed record ClaimGiveawayRequest(
    Session Session, string GroupId, [Required, BodyParameter] ClaimGiveawayRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    /// <summary>
    /// Message and user are sent in the body, the group in the route, as for creating a giveaway.
    /// </summary>
    public ClaimGiveawayRequest(Session session, string groupId, string messageId, string userId)
        : this(session, groupId, new Body(messageId, userId))
    {
    }

    public sealed record Body(
        [Required][property: JsonProperty("messageId")] string MessageId,
        [Required][property: JsonProperty("userId")] string UserId) : WireRecord
    {
        /// <exception cref="ArgumentNullException">The message or the user is missing.</exception>
        public void Validate() => RequestMembers.CheckRequired(this);
    }
}

[HttpPost("/v1/trade/resources")]
public sealed record TradeResourceRequest(Session Session, [Required, BodyParameter] TradeResourceRequest.Body RequestBody)
    : HttpSessionRequest<TradeResourceResponse>(Session)
{
    public TradeResourceRequest(Session session, long itemId, long itemCount, int tradeType)
        : this(session, new Body(itemId, itemCount, tradeType))
    {
    }

    /// <summary>
    /// The JSON names are shorter and more general than the C# ones: entity is the item id and
    /// quantity its count. The response uses the same words with a from or to prefix.
    /// </summary>
    public sealed record Body(
        [property: JsonProperty("entity")] long ItemId, [property: JsonProperty("quantity")] long ItemCount,
        [property: JsonProperty("type")] int TradeType) : WireRecord;
}
