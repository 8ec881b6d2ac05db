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

    /// <summary>Null if the server sent no giveaway.</summary>
    IGiveawayMetadata? Metadata { get; }
}

public interface IGiveawayMetadata
{
    string? ChannelId { get; }
    string? MessageId { get; }
    IReadOnlyList<string>? WinnerUserIds { get; }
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
    private readonly ResourceRequest? request = request;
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

/// <summary>Omits requests without details.</summary>
public sealed class ResorceRequestList(IEnumerable<ResourceRequest?> requests) : IResourceRequestList
{
    public IReadOnlyList<IResourceRequestData> RequestList { get; } =
        [.. requests.Where(request => request?.Details != null).Select(request => new ResourceRequestData(request))];
}

/// <param name="Amount">What the recipient could take.</param>
/// <param name="ReturnedAmount">The rest, which the sender keeps.</param>
public sealed record SendRequestedResourceResult(int Amount, int ReturnedAmount) : ISendRequestedResourceResult;

/// <summary>Without a giveaway, the values are null or false.</summary>
public sealed class GiveawayData(Giveaway? giveaway) : IGiveawayData
{
    private readonly Giveaway? giveaway = giveaway;

    public string? MessageId => giveaway?.MessageId;
    public string? UserId => giveaway?.UserId;
    public bool IsClosed => giveaway is { IsClosed: true };
    public DateTime? CreatedAt => giveaway?.CreatedAt;
    public DateTime? UpdatedAt => giveaway?.UpdatedAt;
    public IGiveawayMetadata? Metadata { get; } = giveaway == null ? null : new GiveawayMetadata(giveaway.Details);
}

/// <summary>Without details, the values are null or 0.</summary>
public sealed class GiveawayMetadata(GiveawayDetails? details) : IGiveawayMetadata
{
    public string? ChannelId => details?.ChannelId;
    public string? MessageId => details?.MessageId;
    public IReadOnlyList<string>? WinnerUserIds => details?.WinnerUserIds;
    public long ItemCount => details?.ItemCount ?? 0;
    public long ItemId => details?.ItemId ?? 0;
    public long ItemMaxCount => details?.ItemMaxCount ?? 0;
}

/// <summary>Without a result, the values are null or 0.</summary>
public sealed class TradeResourceResultData(TradeResourceResult? result) : ITradeResourceResult
{
    private readonly ConvertedJson deserializedReward = new();

    public long SentItemId => result?.SentItemId ?? 0;
    public long SentItemCount => result?.SentItemCount ?? 0;
    public long WantedItemId => result?.WantedItemId ?? 0;
    public long WantedItemCount => result?.WantedItemCount ?? 0;
    public int TradeType => result?.TradeType ?? 0;
    public string? ClientRewardJson => result?.ClientRewardJson;

    public T? GetDeserializedClientReward<T>(JsonSerializerSettings? settings = null) =>
        deserializedReward.As<T>(ClientRewardJson, settings);
}
