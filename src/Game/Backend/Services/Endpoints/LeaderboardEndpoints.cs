/*
 * Defines the requests, responses and wire records for score leaderboards and for league tables. A
 * request names its route in an attribute and marks its properties as path, query or body values;
 * its base type names the response, whose type argument is the record that holds the decoded
 * result. The v2 routes read and write LeaderboardRecord entries, while the v1 routes list
 * Leaderboard tables with their rules and join one by name.
 */
using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>
/// The members count from 0, so NO_OVERRIDE is also what an update has if no type is given.
/// </summary>
public enum LeaderboardRecordUpdateType { NO_OVERRIDE, BEST, SET, INCREMENT, DECREMENT }

public sealed record LeaderboardRecord(
    string? CreateTime, string? ExpiryTime, string? LeaderboardId, int MaxNumScore, string? Metadata, int NumScore,
    string? OwnerId, int Rank, long Score, long Subscore, string? UpdateTime, string? Username) : WireRecord;

public sealed record LeaderboardRecordUpdate(
    [property: JsonProperty("operator")] LeaderboardRecordUpdateType UpdateType, string? Metadata, long Score, long Subscore)
    : WireRecord
{
    /// <summary>
    /// Creates an update with NO_OVERRIDE, no metadata and both scores 0. Json.NET prefers a public
    /// constructor without parameters, so it would use this one for reading and then fill in the
    /// properties.
    /// </summary>
    public LeaderboardRecordUpdate()
        : this(default, null, 0, 0)
    {
    }
}

/// <summary>
/// Holds two cursors, one for each direction. To move on, pass the wanted one as the cursor of a
/// new request.
/// </summary>
public sealed record GetLeaderboardRecordsResult(string? PrevCursor, string? NextCursor) : WireRecord
{
    public List<LeaderboardRecord>? OwnerRecords { get; init; }
    public List<LeaderboardRecord>? Records { get; init; }
}

/// <summary>A league table of the publisher's services.</summary>
public sealed record Leaderboard(string? Id, string? Name, DateTime? StartTime, DateTime? EndTime) : WireRecord
{
    [JsonProperty("reset")] public LeaderboardResetRules? ResetRules { get; init; }
    /// <summary>
    /// One entry for each league, under the JSON name "settings".
    /// </summary>
    [JsonProperty("settings")] public List<LeaderboardLeagueRules>? LeagueRules { get; init; }
}

public sealed record GetLeaderboardsResult : WireRecord
{
    public List<Leaderboard>? Leaderboards { get; init; }
}

// The server writes the members of these three in PascalCase.
public sealed record LeaderboardResetRules(string? Schedule, bool ResetScore, bool Promotions, bool Shuffle);

public sealed record LeaderboardLeagueRules(int PromoteNumber)
{
    /// <summary>
    /// The JSON names here and in LeaderboardDivisionRules differ from the property names, so the
    /// attributes are needed: without them the values would stay at null or 0.
    /// </summary>
    [JsonProperty("Divisions")] public LeaderboardDivisionRules? DivisionRules { get; init; }
    [JsonProperty("RewardTopN")] public int RewardTop { get; init; }
}

public sealed record LeaderboardDivisionRules(int PlayersNumber)
{
    [JsonProperty("Number")] public int Amount { get; init; }
}

public sealed class GetLeaderboardRecordsResponse : HttpResponseBase<GetLeaderboardRecordsResult>;

public sealed class WriteLeaderboardRecordResponse : HttpResponseBase<LeaderboardRecord>;

public sealed class GetLeaderboardsResponse : HttpResponseBase<GetLeaderboardsResult>;

[HttpGet("/v2/leaderboard/{LeaderboardId}")]
public sealed record GetLeaderboardRecordsRequest : HttpSessionRequest<GetLeaderboardRecordsResponse>
{
    /// <summary>
    /// Optional values that are left out stay null. The owner list is kept by reference, so it
    /// should not be changed before the request is sent.
    /// </summary>
    public GetLeaderboardRecordsRequest(
        Session session, string leaderboardId, IReadOnlyList<string>? ownerIDs = null, int? limit = null, string? expiry = null,
        string? cursor = null)
        : base(session)
    {
        LeaderboardId = leaderboardId;
        OwnerIDs = ownerIDs;
        Expiry = expiry;
        Limit = limit;
        Cursor = cursor;
    }

    [Required] public string LeaderboardId { get; }
    [QueryParameter("owner_ids")] public IReadOnlyList<string>? OwnerIDs { get; }
    [QueryParameter("expiry")] public string? Expiry { get; }
    [QueryParameter("limit")] public int? Limit { get; }
    [QueryParameter("cursor")] public string? Cursor { get; }
}

/// <summary>
/// Takes the user in the path, where GetLeaderboardRecordsRequest takes a list of owners in the
/// query. Both share one response type.
/// </summary>
[HttpGet("/v2/leaderboard/{LeaderboardId}/owner/{UserId}")]
public sealed record GetLeaderboardRecordsAroundOwnerRequest : HttpSessionRequest<GetLeaderboardRecordsResponse>
{
    public GetLeaderboardRecordsAroundOwnerRequest(
        Session session, string leaderboardId, string userId, int? limit = null, string? expiry = null, string? cursor = null)
        : base(session)
    {
        LeaderboardId = leaderboardId;
        UserId = userId;
        Expiry = expiry;
        Limit = limit;
        Cursor = cursor;
    }

    [Required] public string LeaderboardId { get; }
    [Required] public string UserId { get; }
    [QueryParameter("expiry")] public string? Expiry { get; }
    [QueryParameter("limit")] public int? Limit { get; }
    [QueryParameter("cursor")] public string? Cursor { get; }
}

[HttpPost("/v2/leaderboard/{LeaderboardId}")]
public sealed record WriteLeaderboardRecordRequest(
    Session Session, [Required] string LeaderboardId, [BodyParameter] LeaderboardRecordUpdate Update)
    : HttpSessionRequest<WriteLeaderboardRecordResponse>(Session)
{
    /// <summary>
    /// Packs the loose values into the body record. The record takes the update type before the
    /// metadata, the reverse of the order here, and score and subscore are both long, so the
    /// compiler would not notice if they were swapped.
    /// </summary>
    public WriteLeaderboardRecordRequest(
        Session session, string leaderboardId, string? metadata, LeaderboardRecordUpdateType updateType, long score,
        long subscore)
        : this(session, leaderboardId, new LeaderboardRecordUpdate(updateType, metadata, score, subscore))
    {
    }
}

[HttpGet("/v1/leaderboards/list")]
public sealed record GetLeaderboardsRequest(Session Session) : HttpSessionRequest<GetLeaderboardsResponse>(Session);

/// <summary>
/// The property declared in the body takes the place of the one the record would generate, so the
/// path receives the escaped name: "Gold Cup/1" becomes "Gold%20Cup%2F1", and the slash cannot
/// split the path. Pass the plain name, since an escaped one would be escaped again. A null name
/// throws during construction.
/// </summary>
[HttpPost("/v1/leaderboards/{LeaderboardName}/join")]
public sealed record JoinLeaderboardRequest(Session Session, [Required] string LeaderboardName) : HttpSessionRequest(Session)
{
    /// <summary>Escaped.</summary>
    public string LeaderboardName { get; } = Uri.EscapeDataString(LeaderboardName);
}
