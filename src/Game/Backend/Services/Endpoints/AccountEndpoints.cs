using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>A device id logs the player in, so this record is never logged.</summary>
public sealed record AccountDevice(string? Id, Dictionary<string, string>? Vars) : WireRecord
{
    public override string ToString() => nameof(AccountDevice);
}

public sealed record Account(
    string? CustomId, string? DisableTime, string? Email, User? User, string? VerifyTime, string? Wallet) : WireRecord
{
    public List<AccountDevice> Devices { get; init; } = [];

    public override string ToString() => nameof(Account);
}

/// <summary>A player as the game server sees them.</summary>
public record User(
    string? AppleId, string? AvatarUrl, string? CreateTime, string? DisplayName, int EdgeCount, string? FacebookId,
    string? FacebookInstantGameId, string? GoogleId, string? Id, string? LangTag, string? Location, string? Metadata, bool Online,
    string? SteamId, string? Timezone, string? UpdateTime, string? Username, long Rating) : WireRecord
{
    [JsonProperty("gamecenter_id")] public string? GameCenterId { get; init; }
}

public sealed record ApiUser : User
{
    private readonly ConvertedJson deserializedMetadata = new();

    public ApiUser(User user) : base(user) { }

    public T? GetDeserializedMetadata<T>(JsonSerializerSettings? settings = null) =>
        deserializedMetadata.As(() => JsonConvert.DeserializeObject<T>(Metadata ?? "", settings));
}

public sealed record UserCollection : WireRecord
{
    public List<User> Users { get; init; } = [];
}

public sealed record UpdateCurrentAccountResult(
    string? Username, string? DisplayName, string? AvatarUrl, string? LangTag, string? Location, string? Timezone) : WireRecord
{
    [JsonProperty("metadata")] public string? MetadataJson { get; init; }
}

/// <summary>The profile after a change.</summary>
public sealed record UpdateAccountResult(
    string? AvatarUrl, string? DisplayName, string? LangTag, string? Location, string? Timezone, string? Username)
{
    public UpdateAccountResult(UpdateCurrentAccountResult result) : this(
        result.AvatarUrl, result.DisplayName, result.LangTag, result.Location, result.Timezone, result.Username)
    {
    }
}

/// <param name="ResultMetadataJson">The whole metadata afterwards.</param>
public sealed record MergeUserMetadataResult(string ResultMetadataJson);

public sealed record UserPurchaseData : WireRecord
{
    [JsonProperty("purchases_count")] public int Count { get; init; }
    [JsonProperty("last_purchase_time")] public DateTime? LastTime { get; init; }
    public float MoneySpent { get; init; }
    [JsonProperty("avg_purchase_time")] public float AvgPeriod { get; init; }
    [JsonProperty("max_purchase_value")] public float MaxValue { get; init; }
    [JsonProperty("avg_purchase_value")] public float AvgValue { get; init; }
}

/// <summary>What a player has bought with money.</summary>
/// <param name="LastTime">Null before the first purchase.</param>
public sealed record UserPurchaseDataResponse(
    int Count, DateTime? LastTime, float MoneySpent, float AvgPeriod, float MaxValue, float AvgValue)
{
    public UserPurchaseDataResponse(UserPurchaseData data)
        : this(data.Count, data.LastTime, data.MoneySpent, data.AvgPeriod, data.MaxValue, data.AvgValue)
    {
        // The server sends the smallest date if there was none.
        if (data.LastTime == DateTime.MinValue) LastTime = null;
    }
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

public sealed class GetBlockedUserIdsResponse : HttpResponseBase<List<string>?>
{
    protected override bool AllowsNull => true;
}

[HttpGet("/v2/account")]
public sealed record GetCurrentAccountRequest(Session Session) : HttpSessionRequest<GetCurrentAccountResponse>(Session);

/// <summary>Null values stay as they are.</summary>
[HttpPut("/v2/account")]
public sealed record UpdateCurrentAccountRequest(
    Session Session, [BodyParameter("avatar_url")] string? AvatarUrl, [BodyParameter("display_name")] string? DisplayName,
    [BodyParameter("lang_tag")] string? LangTag, [BodyParameter("location")] string? Location,
    [BodyParameter("timezone")] string? Timezone, [BodyParameter("username")] string? Username) : HttpSessionRequest(Session);

[HttpDelete("/v2/account")]
public sealed record DeleteCurrentAccountRequest(Session Session) : HttpSessionRequest(Session);

[HttpGet("/v2/user")]
public sealed record GetUsersRequest(
    Session Session, [QueryParameter("ids")] IEnumerable<string>? IDs,
    [QueryParameter("usernames")] IEnumerable<string>? Usernames = null,
    [QueryParameter("facebook_ids")] IEnumerable<string>? FacebookIDs = null) : HttpSessionRequest<GetUsersResponse>(Session);

[HttpPut("/v1/user/profile")]
public sealed record UpdateCurrentAccountExRequest(
    Session Session, [BodyParameter("avatar_url")] string? AvatarUrl, [BodyParameter("display_name")] string? DisplayName,
    [BodyParameter("lang_tag")] string? LangTag, [BodyParameter("location")] string? Location,
    [BodyParameter("timezone")] string? Timezone, [BodyParameter("username")] string? Username)
    : HttpSessionRequest<UpdateCurrentAccountExResponse>(Session);

[HttpPatch("/v1/user")]
public sealed record MergeUserMetadataRequest(Session Session, [BodyParameter] object? Metadata)
    : HttpSessionRequest<MergeUserMetadataResponse>(Session);

[HttpPut("/v1/user")]
public sealed record WriteUserMetadataRequest(Session Session, [BodyParameter] object? Metadata) : HttpSessionRequest(Session);

[HttpPut("/v1/user/profile/rating")]
public sealed record UpdateCurrentUserRatingRequest(Session Session, [BodyParameter("delta")] long Delta)
    : HttpSessionRequest(Session);

[HttpGet("/v1/user/money")]
public sealed record GetUserPurchaseDataRequest(Session Session) : HttpSessionRequest<GetUserPurchaseDataResponse>(Session);

[HttpPost("/v1/users/block")]
public sealed record BlockUsersRequest(
    Session Session, [BodyParameter("ids")] IEnumerable<string>? IDs,
    [BodyParameter("usernames")] IEnumerable<string>? Usernames = null) : HttpSessionRequest(Session);

[HttpPost("/v1/users/unblock")]
public sealed record UnblockUsersRequest(
    Session Session, [BodyParameter("ids")] IEnumerable<string>? IDs,
    [BodyParameter("usernames")] IEnumerable<string>? Usernames = null) : HttpSessionRequest(Session);

[HttpGet("/v1/users/block/list")]
public sealed record GetBlockedUserIdsRequest(Session Session) : HttpSessionRequest<GetBlockedUserIdsResponse>(Session);
