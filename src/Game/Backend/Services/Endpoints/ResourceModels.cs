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
    private readonly ResourceRequest? _internal = request;
    private readonly ResourceRequestMetadata metadata = new(request?.Details);

    /// <summary>Whether the server sent no request.</summary>
    public bool IsEmpty => _internal == null;

    public string? ChannelId => metadata.ChannelId;
    public string? MessageId => _internal?.MessageId;
    public string? UserId => _internal?.UserId;
    public string? ResourceId => metadata.ResourceId;
    public int Amount => metadata.Amount;
    public int RequestedAmount => metadata.RequestedAmount;
    public bool IsClosed => _internal is { IsClosed: true };
    public DateTime? NextRequestTime => metadata.NextRequestTime;
    public DateTime? CreatedAt => _internal?.CreatedAt;
    public DateTime? UpdatedAt => _internal?.UpdatedAt;
}

/// <summary>What a player has asked for. Without details, the values are null or 0.</summary>
public sealed class ResourceRequestMetadata(ResourceRequestDetails? details)
{
    private readonly ResourceRequestDetails? _internal = details;

    public string? ChannelId => _internal?.ChannelId;
    public string? ResourceId => _internal?.ResourceId;
    public int Amount => _internal?.Amount ?? 0;
    public int RequestedAmount => _internal?.RequestedAmount ?? 0;
    public DateTime? NextRequestTime => _internal?.NextRequestTime;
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
    private readonly Giveaway? _internal = giveaway;

    public string? MessageId => _internal?.MessageId;
    public string? UserId => _internal?.UserId;
    public bool IsClosed => _internal is { IsClosed: true };
    public DateTime? CreatedAt => _internal?.CreatedAt;
    public DateTime? UpdatedAt => _internal?.UpdatedAt;
    public IGiveawayMetadata? Metadata { get; } = giveaway == null ? null : new GiveawayMetadata(giveaway.Details);
}

/// <summary>Without details, the values are null or 0.</summary>
public sealed class GiveawayMetadata(GiveawayDetails? details) : IGiveawayMetadata
{
    private readonly GiveawayDetails? _internal = details;

    public string? ChannelId => _internal?.ChannelId;
    public string? MessageId => _internal?.MessageId;
    public IReadOnlyList<string>? WinnerUserIds => _internal?.WinnerUserIds;
    public long ItemCount => _internal?.ItemCount ?? 0;
    public long ItemId => _internal?.ItemId ?? 0;
    public long ItemMaxCount => _internal?.ItemMaxCount ?? 0;
}

/// <summary>Without a result, the values are null or 0.</summary>
public sealed class TradeResourceResultData(TradeResourceResult? result) : ITradeResourceResult
{
    private readonly TradeResourceResult? _internal = result;
    private readonly ConvertedJson deserializedReward = new();

    public long SentItemId => _internal?.SentItemId ?? 0;
    public long SentItemCount => _internal?.SentItemCount ?? 0;
    public long WantedItemId => _internal?.WantedItemId ?? 0;
    public long WantedItemCount => _internal?.WantedItemCount ?? 0;
    public int TradeType => _internal?.TradeType ?? 0;
    public string? ClientRewardJson => _internal?.ClientRewardJson;

    public T? GetDeserializedClientReward<T>(JsonSerializerSettings? settings = null) =>
        deserializedReward.As<T>(ClientRewardJson, settings);
}
