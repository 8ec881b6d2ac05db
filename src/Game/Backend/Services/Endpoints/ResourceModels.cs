using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>A player's request for a resource.</summary>
public sealed record ResourceRequestData(
    string? ChannelId, string? MessageId, string? UserId, string? ResourceId, int Amount, int RequestedAmount, bool IsClosed,
    DateTime? NextRequestTime, DateTime? CreatedAt, DateTime? UpdatedAt)
{
    public ResourceRequestData(ResourceRequest? request) : this(
        request?.Details?.ChannelId, request?.MessageId, request?.UserId, request?.Details?.ResourceId,
        request?.Details?.Amount ?? 0, request?.Details?.RequestedAmount ?? 0, request?.IsClosed ?? false,
        request?.Details?.NextRequestTime, request?.CreatedAt, request?.UpdatedAt) => IsEmpty = request == null;

    /// <summary>Whether the server sent no request.</summary>
    public bool IsEmpty { get; }
}

/// <summary>The open requests of a group.</summary>
public sealed record ResorceRequestList(IReadOnlyList<ResourceRequestData> RequestList);

/// <param name="Amount">What the recipient could take.</param>
/// <param name="ReturnedAmount">The rest, which the sender keeps.</param>
public sealed record SendRequestedResourceResult(int Amount, int ReturnedAmount);

/// <summary>Items that a player gives to a group.</summary>
public sealed record GiveawayData(
    string? MessageId, string? UserId, bool IsClosed, DateTime? CreatedAt, DateTime? UpdatedAt, GiveawayMetadata Metadata)
{
    public GiveawayData(Giveaway giveaway) : this(
        giveaway.MessageId, giveaway.UserId, giveaway.IsClosed, giveaway.CreatedAt, giveaway.UpdatedAt,
        new GiveawayMetadata(giveaway.Details ?? new GiveawayDetails()))
    {
    }
}

public sealed record GiveawayMetadata(
    string? ChannelId, string? MessageId, IReadOnlyList<string> WinnerUserIds, long ItemCount, long ItemId, long ItemMaxCount)
{
    public GiveawayMetadata(GiveawayDetails details) : this(
        details.ChannelId, details.MessageId, details.WinnerUserIds, details.ItemCount, details.ItemId, details.ItemMaxCount)
    {
    }
}

public sealed record TradeResourceResultData : TradeResourceResult
{
    private readonly ConvertedJson deserializedReward = new();

    public TradeResourceResultData(TradeResourceResult result) : base(result) { }

    public T? GetDeserializedClientReward<T>(JsonSerializerSettings? settings = null) =>
        deserializedReward.As(() => JsonConvert.DeserializeObject<T>(ClientRewardJson ?? "", settings));
}
