/*
 * Reads and changes the account of the logged-in player, looks up users, and blocks or unblocks
 * them. Each request record has an attribute with its HTTP method and path and takes the Session
 * it acts for; where a result is expected, its base type names the response class that holds it.
 * Replies are read into WireRecord types such as User, and ApiUser, UpdateAccountResult and
 * UserPurchaseDataResponse wrap such a record to show callers an interface instead. Several
 * requests have a second constructor that packs loose arguments into a nested Body record, which
 * travels as the request body.
 */
using Newtonsoft.Json;
using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>A device id logs the player in, so this record is never logged.</summary>
public sealed record AccountDevice(string? Id, Dictionary<string, string>? Vars) : WireRecord
{
    /// <summary>
    /// A record's default text lists its property values, Id included. The bare type name keeps
    /// them out of interpolated strings and log lines.
    /// </summary>
    public override string ToString() => nameof(AccountDevice);
}

/// <summary>
/// The times stay text as the server sent them, so callers must parse them before they compare or
/// calculate.
/// </summary>
public sealed record Account(
    string? CustomId, string? DisableTime, string? Email, User? User, string? VerifyTime, string? Wallet) : WireRecord
{
    /// <summary>
    /// Null if the reply has no list. Record equality compares lists by reference, so two accounts
    /// read from the same JSON are unequal when both have this list.
    /// </summary>
    public List<AccountDevice>? Devices { get; init; }

    /// <summary>
    /// Hides the e-mail address, custom id and wallet, which the default text of a record would
    /// print. A property added later stays hidden as well.
    /// </summary>
    public override string ToString() => nameof(Account);
}

/// <summary>A player as the game server sees them.</summary>
public sealed record User(
    string? AppleId, string? AvatarUrl, string? CreateTime, string? DisplayName, int EdgeCount, string? FacebookId,
    string? FacebookInstantGameId, string? GoogleId, string? Id, string? LangTag, string? Location, string? Metadata, bool Online,
    string? SteamId, string? Timezone, string? UpdateTime, string? Username, long Rating) : WireRecord
{
    /// <summary>
    /// The wire name has no underscore between "game" and "center", which snake case would put
    /// there (game_center_id), so it is spelled out.
    /// </summary>
    [JsonProperty("gamecenter_id")] public string? GameCenterId { get; init; }
}

/// <summary>
/// Shows a User record as an INakamaUser. Each property reads the record at the time of the call,
/// so nothing is copied and the two cannot differ.
/// </summary>
public sealed class ApiUser(User user) : INakamaUser
{
    /// <summary>
    /// Belongs to this user, because it is handed this user's metadata at each call; sharing one
    /// between users would mix their texts.
    /// </summary>
    private readonly ConvertedJson deserializedMetadata = new();

    public string? AppleId => user.AppleId;
    public string? AvatarUrl => user.AvatarUrl;
    public string? CreateTime => user.CreateTime;
    public string? DisplayName => user.DisplayName;
    public int EdgeCount => user.EdgeCount;
    public string? FacebookId => user.FacebookId;
    public string? FacebookInstantGameId => user.FacebookInstantGameId;
    public string? GamecenterId => user.GameCenterId;
    public string? GoogleId => user.GoogleId;
    public string? Id => user.Id;
    public string? LangTag => user.LangTag;
    public string? Location => user.Location;
    public string? Metadata => user.Metadata;
    public bool Online => user.Online;
    public string? SteamId => user.SteamId;
    public string? Timezone => user.Timezone;
    public string? UpdateTime => user.UpdateTime;
    public string? Username => user.Username;
    public long Rating => user.Rating;

    /// <summary>
    /// Gives the text of the wrapped record, which lists the player's values, not just a type name
    /// as Account does.
    /// </summary>
    public override string ToString() => $"{user}";

    /// <summary>
    /// Turns the metadata text into a T of the caller's choice. The result can be null, so check it
    /// before use.
    /// </summary>
    public T? GetDeserializedMetadata<T>(JsonSerializerSettings? settings = null) =>
        deserializedMetadata.As<T>(Metadata, settings);
}

public sealed record UserCollection : WireRecord
{
    /// <summary>
    /// The JSON name comes from nameof and starts with a capital letter, so renaming the property
    /// also changes the name that is looked for in the reply.
    /// </summary>
    [JsonProperty(nameof(Users))] public List<User>? Users { get; init; }
}

public sealed record UpdateCurrentAccountResult(
    string? Username, string? DisplayName, string? AvatarUrl, string? LangTag, string? Location, string? Timezone) : WireRecord
{
    /// <summary>
    /// Metadata as JSON text. IUpdateAccountResult has no member for it, so callers that hold the
    /// interface do not see it.
    /// </summary>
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
    /// <summary>
    /// Has the same name as the constructor parameter and hides it in the members, so the
    /// properties read the checked field. A null record thus fails at construction and not at the
    /// first read of a property.
    /// </summary>
    private readonly UpdateCurrentAccountResult result = result ?? throw new ArgumentNullException(nameof(result));

    public string? AvatarUrl => result.AvatarUrl;
    public string? DisplayName => result.DisplayName;
    public string? LangTag => result.LangTag;
    public string? Location => result.Location;
    public string? Timezone => result.Timezone;
    public string? Username => result.Username;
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

/// <summary>
/// A date of exactly 0001-01-01 00:00:00 is turned into null as LastTime is set, whatever its
/// DateTimeKind, because DateTime equality compares ticks alone. UserPurchaseDataResponse passes
/// that null on, so callers need no check for the smallest date.
/// </summary>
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
    /// <summary>
    /// Checked once here, so the properties below can read it without a null check.
    /// </summary>
    private readonly UserPurchaseData data = data ?? throw new ArgumentNullException(nameof(data));

    public int Count => data.Count;
    public DateTime? LastTime => data.LastTime;
    public float MoneySpent => data.MoneySpent;
    public float AvgPeriod => data.AvgPeriod;
    public float MaxValue => data.MaxValue;
    public float AvgValue => data.AvgValue;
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

/// <summary>
/// The result type is nullable, so callers must check for null before they go through the ids.
/// </summary>
public sealed class GetBlockedUserIdsResponse : HttpResponseBase<List<string>?>;

[HttpGet("/v2/account")]
public sealed record GetCurrentAccountRequest(Session Session) : HttpSessionRequest<GetCurrentAccountResponse>(Session);

/// <summary>Null values stay as they are.</summary>
[HttpPut("/v2/account")]
public sealed record UpdateCurrentAccountRequest(
    Session Session, [BodyParameter] UpdateCurrentAccountRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    /// <summary>
    /// All six values are strings, so swapped arguments still compile. Named arguments prevent a
    /// display name from ending up as the avatar URL.
    /// </summary>
    public UpdateCurrentAccountRequest(
        Session session, string? avatarUrl, string? displayName, string? langTag, string? location, string? timezone,
        string? username)
        : this(session, new Body(avatarUrl, displayName, langTag, location, timezone, username))
    {
    }

    /// <summary>
    /// The constructor that takes a Body accepts null, and this is where such a request fails. The
    /// discard is there because a throw expression needs an expression around it.
    /// </summary>
    public override void ValidateRequest() => _ = RequestBody ?? throw new ArgumentException(nameof(RequestBody));

    public sealed record Body(
        string? AvatarUrl, string? DisplayName, string? LangTag, string? Location, string? Timezone,
        string? Username) : WireRecord;
}

/// <summary>
/// The path names no player: the session alone decides whose account is deleted.
/// </summary>
[HttpDelete("/v2/account")]
public sealed record DeleteCurrentAccountRequest(Session Session) : HttpSessionRequest(Session);

[HttpGet("/v2/user")]
public sealed record GetUsersRequest : HttpSessionRequest<GetUsersResponse>
{
    /// <summary>
    /// Users can be looked up by id, by name and by Facebook id, and each list may be left null.
    /// </summary>
    public GetUsersRequest(
        Session session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null, IEnumerable<string>? facebookIds = null)
        : base(session)
    {
        // Copies the sequences, so a lazy query runs once and later changes to the caller's list
        // do not reach the request. Null stays null, while an empty sequence becomes an empty
        // list.
        IDs = ids?.ToList();
        Usernames = usernames?.ToList();
        FacebookIDs = facebookIds?.ToList();
    }

    [QueryParameter("ids")] public IReadOnlyList<string>? IDs { get; }
    [QueryParameter("usernames")] public IReadOnlyList<string>? Usernames { get; }
    [QueryParameter("facebook_ids")] public IReadOnlyList<string>? FacebookIDs { get; }
}

/// <summary>
/// Takes the same values as UpdateCurrentAccountRequest but has a typed reply, from which
/// UpdateAccountResult can be built. The two Body records are separate types and cannot be
/// exchanged.
/// </summary>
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

/// <summary>
/// The metadata object is itself the body, with no record around it. PATCH merges it and replies
/// with text, whereas WriteUserMetadataRequest uses PUT on the same path and has no typed result.
/// </summary>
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
    /// <summary>
    /// Takes a difference and not the new rating: -25 asks for 25 points less.
    /// </summary>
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
    /// <summary>
    /// Copies both sequences. Because it always creates a Body, the Required check on RequestBody
    /// passes even if both lists are null.
    /// </summary>
    public BlockUsersRequest(Session session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null)
        : this(session, new Body(ids?.ToList(), usernames?.ToList()))
    {
    }

    /// <summary>
    /// The name "ids" is spelled out because Json.NET's snake case would turn IDs into "i_ds".
    /// </summary>
    public sealed record Body(
        [property: JsonProperty("ids")] IReadOnlyList<string>? IDs, IReadOnlyList<string>? Usernames) : WireRecord;
}

[HttpPost("v1/users/unblock")]
public sealed record UnblockUsersRequest(Session Session, [Required, BodyParameter] UnblockUsersRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    /// <summary>
    /// Takes the same lists as BlockUsersRequest and copies them in the same way, so a change to
    /// one of these constructors usually belongs in both.
    /// </summary>
    public UnblockUsersRequest(Session session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null)
        : this(session, new Body(ids?.ToList(), usernames?.ToList()))
    {
    }

    public sealed record Body(
        [property: JsonProperty("ids")] IReadOnlyList<string>? IDs, IReadOnlyList<string>? Usernames) : WireRecord;
}

/// <summary>
/// The reply holds bare ids. To show names, pass them to GetUsersRequest.
/// </summary>
[HttpGet("v1/users/block/list")]
public sealed record GetBlockedUserIdsRequest(Session Session) : HttpSessionRequest<GetBlockedUserIdsResponse>(Session);
