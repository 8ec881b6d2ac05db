using Newtonsoft.Json;
using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>A device id logs the player in, so this record is never logged.</summary>
public sealed record AccountDevice(string? Id, Dictionary<string, string>? Vars) : WireRecord
{
    public override string ToString() => nameof(AccountDevice);
}

public sealed record Account(
    string? CustomId, string? DisableTime, string? Email, User? User, string? VerifyTime, string? Wallet) : WireRecord
{
    public List<AccountDevice>? Devices { get; init; }

    public override string ToString() => nameof(Account);
}

/// <summary>A player as the game server sees them.</summary>
public sealed record User(
    string? AppleId, string? AvatarUrl, string? CreateTime, string? DisplayName, int EdgeCount, string? FacebookId,
    string? FacebookInstantGameId, string? GoogleId, string? Id, string? LangTag, string? Location, string? Metadata, bool Online,
    string? SteamId, string? Timezone, string? UpdateTime, string? Username, long Rating) : WireRecord
{
    [JsonProperty("gamecenter_id")] public string? GameCenterId { get; init; }
}

public sealed class ApiUser(User user) : INakamaUser
{
    private readonly User _internal = user;
    private readonly ConvertedJson _deserializedMetadata = new();

    public string? AppleId => _internal.AppleId;
    public string? AvatarUrl => _internal.AvatarUrl;
    public string? CreateTime => _internal.CreateTime;
    public string? DisplayName => _internal.DisplayName;
    public int EdgeCount => _internal.EdgeCount;
    public string? FacebookId => _internal.FacebookId;
    public string? FacebookInstantGameId => _internal.FacebookInstantGameId;
    public string? GamecenterId => _internal.GameCenterId;
    public string? GoogleId => _internal.GoogleId;
    public string? Id => _internal.Id;
    public string? LangTag => _internal.LangTag;
    public string? Location => _internal.Location;
    public string? Metadata => _internal.Metadata;
    public bool Online => _internal.Online;
    public string? SteamId => _internal.SteamId;
    public string? Timezone => _internal.Timezone;
    public string? UpdateTime => _internal.UpdateTime;
    public string? Username => _internal.Username;
    public long Rating => _internal.Rating;

    public override string ToString() => $"{_internal}";

    public T? GetDeserializedMetadata<T>(JsonSerializerSettings? settings = null) =>
        _deserializedMetadata.As<T>(Metadata, settings);
}

public sealed record UserCollection : WireRecord
{
    [JsonProperty(nameof(Users))] public List<User>? Users { get; init; }
}

public sealed record UpdateCurrentAccountResult(
    string? Username, string? DisplayName, string? AvatarUrl, string? LangTag, string? Location, string? Timezone) : WireRecord
{
    [JsonProperty("metadata")] public string? MetadataJson { get; init; }
}

/// <summary>The profile after a change.</summary>
public interface IUpdateAccountResult
{
    string? AvatarUrl { get; }
    string? DisplayName { get; }
    string? LangTag { get; }
    string? Location { get; }
    string? Timezone { get; }
    string? Username { get; }
}

public sealed class UpdateAccountResult(UpdateCurrentAccountResult result) : IUpdateAccountResult
{
    private readonly UpdateCurrentAccountResult _internal = result ?? throw new ArgumentNullException(nameof(result));

    public string? AvatarUrl => _internal.AvatarUrl;
    public string? DisplayName => _internal.DisplayName;
    public string? LangTag => _internal.LangTag;
    public string? Location => _internal.Location;
    public string? Timezone => _internal.Timezone;
    public string? Username => _internal.Username;
}

public interface IMergeUserMetadataResult
{
    /// <summary>The whole metadata after the change.</summary>
    string ResultMetadataJson { get; }
}

public sealed class MergeUserMetadataResult(string resultMetadataJson) : IMergeUserMetadataResult
{
    public string ResultMetadataJson => resultMetadataJson;
}

public sealed record UserPurchaseData : WireRecord
{
    [JsonProperty("purchases_count")] public int Count { get; init; }

    /// <summary>The server sends the smallest date if there was no purchase.</summary>
    [JsonProperty("last_purchase_time")]
    public DateTime? LastTime { get; init => field = value == DateTime.MinValue ? null : value; }

    public float MoneySpent { get; init; }
    [JsonProperty("avg_purchase_time")] public float AvgPeriod { get; init; }
    [JsonProperty("max_purchase_value")] public float MaxValue { get; init; }
    [JsonProperty("avg_purchase_value")] public float AvgValue { get; init; }
}

/// <summary>What a player has bought with money.</summary>
public interface IUserPurchaseData
{
    int Count { get; }

    /// <summary>Null before the first purchase.</summary>
    DateTime? LastTime { get; }

    float MoneySpent { get; }
    float AvgPeriod { get; }
    float MaxValue { get; }
    float AvgValue { get; }
}

public sealed class UserPurchaseDataResponse(UserPurchaseData data) : IUserPurchaseData
{
    private readonly UserPurchaseData _internal = data ?? throw new ArgumentNullException(nameof(data));

    public int Count => _internal.Count;
    public DateTime? LastTime => _internal.LastTime;
    public float MoneySpent => _internal.MoneySpent;
    public float AvgPeriod => _internal.AvgPeriod;
    public float MaxValue => _internal.MaxValue;
    public float AvgValue => _internal.AvgValue;
}

public sealed class GetCurrentAccountResponse : HttpResponseBase<Account>
{
    public Account Account => Result;
}

public sealed class GetUsersResponse : HttpResponseBase<UserCollection>
{
    public UserCollection Users => Result;
}

public sealed class UpdateCurrentAccountExResponse : HttpResponseBase<UpdateCurrentAccountResult>;

public sealed class MergeUserMetadataResponse : HttpResponseBase<string>;

public sealed class GetUserPurchaseDataResponse : HttpResponseBase<UserPurchaseData>
{
    public UserPurchaseData UserPurchaseData => Result;
}

public sealed class GetBlockedUserIdsResponse : HttpResponseBase<List<string>?>;

[HttpGet("/v2/account")]
public sealed record GetCurrentAccountRequest(Session Session) : HttpSessionRequest<GetCurrentAccountResponse>(Session);

/// <summary>Null values stay as they are.</summary>
[HttpPut("/v2/account")]
public sealed record UpdateCurrentAccountRequest(
    Session Session, [BodyParameter] UpdateCurrentAccountRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    public UpdateCurrentAccountRequest(
        Session session, string? avatarUrl, string? displayName, string? langTag, string? location, string? timezone,
        string? username)
        : this(session, new Body(avatarUrl, displayName, langTag, location, timezone, username))
    {
    }

    public override void ValidateRequest() => _ = RequestBody ?? throw new ArgumentException(nameof(RequestBody));

    public sealed record Body(
        string? AvatarUrl, string? DisplayName, string? LangTag, string? Location, string? Timezone,
        string? Username) : WireRecord;
}

[HttpDelete("/v2/account")]
public sealed record DeleteCurrentAccountRequest(Session Session) : HttpSessionRequest(Session);

[HttpGet("/v2/user")]
public sealed record GetUsersRequest : HttpSessionRequest<GetUsersResponse>
{
    public GetUsersRequest(
        Session session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null, IEnumerable<string>? facebookIds = null)
        : base(session)
    {
        IDs = ids?.ToList();
        Usernames = usernames?.ToList();
        FacebookIDs = facebookIds?.ToList();
    }

    [QueryParameter("ids")] public IReadOnlyList<string>? IDs { get; }
    [QueryParameter("usernames")] public IReadOnlyList<string>? Usernames { get; }
    [QueryParameter("facebook_ids")] public IReadOnlyList<string>? FacebookIDs { get; }
}

[HttpPut("/v1/user/profile")]
public sealed record UpdateCurrentAccountExRequest(
    Session Session, [BodyParameter] UpdateCurrentAccountExRequest.Body RequestBody)
    : HttpSessionRequest<UpdateCurrentAccountExResponse>(Session)
{
    public UpdateCurrentAccountExRequest(
        Session session, string? avatarUrl, string? displayName, string? langTag, string? location, string? timezone,
        string? username)
        : this(session, new Body(avatarUrl, displayName, langTag, location, timezone, username))
    {
    }

    public override void ValidateRequest() => _ = RequestBody ?? throw new ArgumentException(nameof(RequestBody));

    public sealed record Body(
        string? AvatarUrl, string? DisplayName, string? LangTag, string? Location, string? Timezone,
        string? Username) : WireRecord;
}

[HttpPatch("/v1/user")]
public sealed record MergeUserMetadataRequest(Session Session, [BodyParameter] object? Metadata)
    : HttpSessionRequest<MergeUserMetadataResponse>(Session);

[HttpPut("/v1/user")]
public sealed record WriteUserMetadataRequest(Session Session, [BodyParameter] object? Metadata) : HttpSessionRequest(Session);

[HttpPut("/v1/user/profile/rating")]
public sealed record UpdateCurrentUserRatingRequest(
    Session Session, [BodyParameter] UpdateCurrentUserRatingRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    public UpdateCurrentUserRatingRequest(Session session, long delta)
        : this(session, new Body(delta))
    {
    }

    public override void ValidateRequest() => _ = RequestBody ?? throw new ArgumentException(nameof(RequestBody));

    public sealed record Body(long Delta) : WireRecord;
}

[HttpGet("/v1/user/money")]
public sealed record GetUserPurchaseDataRequest(Session Session) : HttpSessionRequest<GetUserPurchaseDataResponse>(Session);

[HttpPost("v1/users/block")]
public sealed record BlockUsersRequest(Session Session, [Required, BodyParameter] BlockUsersRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    public BlockUsersRequest(Session session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null)
        : this(session, new Body(ids?.ToList(), usernames?.ToList()))
    {
    }

    public sealed record Body(
        [property: JsonProperty("ids")] IReadOnlyList<string>? IDs, IReadOnlyList<string>? Usernames) : WireRecord;
}

[HttpPost("v1/users/unblock")]
public sealed record UnblockUsersRequest(Session Session, [Required, BodyParameter] UnblockUsersRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    public UnblockUsersRequest(Session session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null)
        : this(session, new Body(ids?.ToList(), usernames?.ToList()))
    {
    }

    public sealed record Body(
        [property: JsonProperty("ids")] IReadOnlyList<string>? IDs, IReadOnlyList<string>? Usernames) : WireRecord;
}

[HttpGet("v1/users/block/list")]
public sealed record GetBlockedUserIdsRequest(Session Session) : HttpSessionRequest<GetBlockedUserIdsResponse>(Session);
