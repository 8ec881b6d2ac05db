using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>A player's request for a resource.</summary>
public interface IResourceRequestData
{
    string? ChannelId { get; }
    string? MessageId { get; }
    string? ResourceId { get; }
    int Amount { get; }
    int RequestedAmount { get; }
    bool IsClosed { get; }
    DateTime? NextRequestTime { get; }
    DateTime? CreatedAt { get; }
    DateTime? UpdatedAt { get; }
}

/// <summary>The open requests of a group.</summary>
public interface IResourceRequestList
{
    IReadOnlyList<IResourceRequestData> RequestList { get; }
}

public interface ISendRequestedResourceResult
{
    /// <summary>What the recipient could take.</summary>
    int Amount { get; }
}

/// <summary>Items that a player gives to a group.</summary>
public interface IGiveawayData
{
    string? MessageId { get; }
    string? UserId { get; }
    bool IsClosed { get; }
    DateTime? CreatedAt { get; }
    DateTime? UpdatedAt { get; }
    IGiveawayMetadata Metadata { get; }
}

public interface IGiveawayMetadata
{
    string? ChannelId { get; }
    string? MessageId { get; }
    IReadOnlyList<string> WinnerUserIds { get; }
    long ItemCount { get; }
    long ItemId { get; }
    long ItemMaxCount { get; }
}

public interface ITradeResourceResult
{
    long SentItemId { get; }
    long SentItemCount { get; }
    long WantedItemId { get; }
    long WantedItemCount { get; }
    int TradeType { get; }
    string? ClientRewardJson { get; }
}

public sealed class ResourceRequestData(ResourceRequest? request) : IResourceRequestData
{
    private readonly ResourceRequestMetadata metadata = new(request?.Details);

    /// <summary>Whether the server sent no request.</summary>
    public bool IsEmpty => request == null;

    public string? ChannelId => metadata.ChannelId;
    public string? MessageId => request?.MessageId;
    public string? UserId => request?.UserId;
    public string? ResourceId => metadata.ResourceId;
    public int Amount => metadata.Amount;
    public int RequestedAmount => metadata.RequestedAmount;
    public bool IsClosed => request is { IsClosed: true };
    public DateTime? NextRequestTime => metadata.NextRequestTime;
    public DateTime? CreatedAt => request?.CreatedAt;
    public DateTime? UpdatedAt => request?.UpdatedAt;
}

/// <summary>What a player has asked for. Without details, the values are null or 0.</summary>
public sealed class ResourceRequestMetadata(ResourceRequestDetails? details)
{
    public string? ChannelId => details?.ChannelId;
    public string? ResourceId => details?.ResourceId;
    public int Amount => details?.Amount ?? 0;
    public int RequestedAmount => details?.RequestedAmount ?? 0;
    public DateTime? NextRequestTime => details?.NextRequestTime;
}

public sealed record ResorceRequestList(IReadOnlyList<IResourceRequestData> RequestList) : IResourceRequestList;

/// <param name="Amount">What the recipient could take.</param>
/// <param name="ReturnedAmount">The rest, which the sender keeps.</param>
public sealed record SendRequestedResourceResult(int Amount, int ReturnedAmount) : ISendRequestedResourceResult;

public sealed record GiveawayData(
    string? MessageId, string? UserId, bool IsClosed, DateTime? CreatedAt, DateTime? UpdatedAt, IGiveawayMetadata Metadata)
    : IGiveawayData
{
    public GiveawayData(Giveaway giveaway) : this(
        giveaway.MessageId, giveaway.UserId, giveaway.IsClosed, giveaway.CreatedAt, giveaway.UpdatedAt,
        new GiveawayMetadata(giveaway.Details ?? new GiveawayDetails()))
    {
    }
}

public sealed record GiveawayMetadata(
    string? ChannelId, string? MessageId, IReadOnlyList<string> WinnerUserIds, long ItemCount, long ItemId, long ItemMaxCount)
    : IGiveawayMetadata
{
    public GiveawayMetadata(GiveawayDetails details) : this(
        details.ChannelId, details.MessageId, details.WinnerUserIds, details.ItemCount, details.ItemId, details.ItemMaxCount)
    {
    }
}

public sealed record TradeResourceResultData : TradeResourceResult, ITradeResourceResult
{
    private readonly ConvertedJson deserializedReward = new();

    public TradeResourceResultData(TradeResourceResult result) : base(result) { }

    public T? GetDeserializedClientReward<T>(JsonSerializerSettings? settings = null) =>
        deserializedReward.As(() => JsonConvert.DeserializeObject<T>(ClientRewardJson ?? "", settings));
}
