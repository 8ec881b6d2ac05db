using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Backend.Services.Endpoints;

public enum GroupUserState { Superadmin, Admin, Member, JoinRequest, Banned }

public sealed record Group(
    string? AvatarUrl, string? CreateTime, string? CreatorId, string? Description, int EdgeCount, string? Id, string? LangTag,
    int MaxCount, string? Metadata, string? Name, bool Open, string? UpdateTime, GroupFilterList? Filters, long Rating,
    long Level)
    : WireRecord
{
    private readonly ConvertedJson deserializedMetadata = new();

    [JsonProperty("exp")] public long Experience { get; init; }

    public T? GetDeserializedMetadata<T>(JsonSerializerSettings? settings = null) =>
        deserializedMetadata.As(() => JsonConvert.DeserializeObject<T>(Metadata ?? "", settings));
}

/// <summary>A user's standing in a group. A list of members sets the user, a user's list of groups sets the group.</summary>
public sealed record GroupUser(Group? Group, GroupUserState State, User? User) : WireRecord;

public sealed record GetGroupsResult(string? Cursor) : WireRecord
{
    public List<Group> Groups { get; init; } = [];
}

public sealed record GetGroupUsersResult(string? Cursor) : WireRecord
{
    public List<GroupUser> GroupUsers { get; init; } = [];
}

public sealed record GetUserGroupsResult(string? Cursor) : WireRecord
{
    [JsonProperty("user_groups")] public List<GroupUser> Groups { get; init; } = [];
}

[HttpGet("/v1/groups")]
public sealed record GetGroupsRequest(
    Session Session, [Query("name")] string? Name = null, [Query("subname")] string? Subname = null,
    [Query("lang_tag")] string? LanguageTag = null, [Query("size")] int? Size = null, [Query("open")] bool? Open = null,
    [Query("is_full")] bool? IsFull = null, [Query("check_users_groups")] bool? CheckUsersGroups = null,
    [Query("shuffle_groups")] bool? Shuffle = null, [Query("has_filters")] bool? HasFilters = null,
    [Query("limit")] int? Limit = null, [Query("cursor")] string? Cursor = null,
    [Query("filter_fields")] GroupFiltersQuery? Filters = null)
    : HttpSessionRequest<GetGroupsResult>(Session);

[HttpGet("/v1/groups/acceptable")]
public sealed record GetSuitableGroupsRequest(
    Session Session, [Query("name")] string? Name = null, [Query("lang_tag")] string? LanguageTag = null,
    [Query("limit")] int? Limit = null, [Query("cursor")] string? Cursor = null) : HttpSessionRequest<GetGroupsResult>(Session);

[HttpGet("/v1/groups/list")]
public sealed record GetUserGroupsRequest(
    Session Session, [Required, Query("id")] string UserId, [Query("state")] GroupUserState? State = null,
    [Query("limit")] int? Limit = null, [Query("cursor")] string? Cursor = null)
        : HttpSessionRequest<GetUserGroupsResult>(Session);

[HttpGet("/v1/groups/{Id}/list")]
public sealed record GetGroupUsersRequest(
    Session Session, [Required] string Id, [Query("only_members")] bool OnlyMembers = false,
    [Query("state")] GroupUserState? State = null, [Query("limit")] int Limit = 10, [Query("cursor")] string? Cursor = null)
    : HttpSessionRequest<GetGroupUsersResult>(Session);

/// <param name="Session">The founder.</param>
/// <param name="Name">The group's name.</param>
/// <param name="Exclusive">Whether the founder leaves all other groups.</param>
/// <param name="Metadata">A JSON object; see <see cref="GroupMetadata"/>.</param>
/// <param name="Filters">From <see cref="GroupFiltersModifier.GetFilters"/>.</param>
[HttpPost("/v1/groups")]
public sealed record CreateGroupRequest(
    Session Session, [Required, Body("name")] string Name, [Body("description", IsOptional = true)] string? Description = null,
    [Body("avatar_url", IsOptional = true)] string? AvatarUrl = null,
    [Body("lang_tag", IsOptional = true)] string? LangTag = null,
    [Body("max_count")] int Size = 100, [Body("open", IsOptional = true)] bool? Open = null,
    [Body("exclusive", IsOptional = true)] bool? Exclusive = null, [Body("metadata", IsOptional = true)] JObject? Metadata = null,
    [Body("filters", IsOptional = true)] JObject? Filters = null) : HttpSessionRequest<Group>(Session);

/// <inheritdoc cref="CreateGroupRequest"/>
/// <param name="RemoveFilters">From <see cref="GroupFiltersModifier.GetRemovedFilters"/>.</param>
[HttpPut("/v1/groups/{Id}")]
public sealed record UpdateGroupExRequest(
    Session Session, [Required] string Id, [Body("name", IsOptional = true)] string? Name = null,
    [Body("description", IsOptional = true)] string? Description = null,
    [Body("avatar_url", IsOptional = true)] string? AvatarUrl = null,
    [Body("lang_tag", IsOptional = true)] string? LangTag = null,
    [Body("max_size")] int? Size = null, [Body("open", IsOptional = true)] bool? Open = null,
    [Body("metadata", IsOptional = true)] JObject? Metadata = null, [Body("filters", IsOptional = true)] JObject? Filters = null,
    [Body("remove_filters", IsOptional = true)] IEnumerable<int>? RemoveFilters = null) : HttpSessionRequest(Session);

[HttpPut("/v1/groups/{Id}")]
public sealed record WriteGroupMetadataRequest(
    Session Session, [Required] string Id, [Body("metadata", IsOptional = true)] JObject? Metadata) : HttpSessionRequest(Session);

[HttpDelete("/v2/group/{GroupId}")]
public sealed record DeleteGroupRequest(Session Session, [Required] string GroupId) : HttpSessionRequest(Session);

[HttpPost("/v2/group/{Id}/join")]
public sealed record JoinGroupRequest(Session Session, [Required] string Id) : HttpSessionRequest(Session);

[HttpPost("/v2/group/{GroupId}/leave")]
public sealed record LeaveGroupRequest(Session Session, [Required] string GroupId) : HttpSessionRequest(Session);

[HttpPost("/v2/group/{Id}/add")]
public sealed record AddGroupUsersRequest(Session Session, [Required] string Id,
    [Required, Query("user_ids")] IEnumerable<string> Users)
    : HttpSessionRequest(Session);

[HttpPost("/v2/group/{Id}/ban")]
public sealed record BanGroupUsersRequest(Session Session, [Required] string Id,
    [Required, Query("user_ids")] IEnumerable<string> Users)
    : HttpSessionRequest(Session);

/// <param name="Session">An administrator.</param>
/// <param name="Id">The group.</param>
/// <param name="UserIds">The users to remove.</param>
/// <param name="PostNotification">Whether the group's chat names both.</param>
[HttpPost("/v2/group/{Id}/kick")]
public sealed record KickGroupUsersRequest(
    Session Session, [Required] string Id, [Required, Query("user_ids")] IEnumerable<string> UserIds,
    [Query("with_more_info")] bool? PostNotification = null) : HttpSessionRequest(Session);

/// <summary>The reply contains an error text for each user that was not added.</summary>
[HttpPost("/v1/groups/{Id}/add")]
public sealed record AddGroupUsersExclusiveRequest(
    Session Session, [Required] string Id, [Required, Body("user_ids")] IEnumerable<string> Users)
    : HttpSessionRequest<Dictionary<string, string>>(Session);

[HttpPost("/v1/groups/{Id}/join")]
public sealed record JoinGroupExclusiveRequest(Session Session, [Required] string Id) : HttpSessionRequest(Session);

[HttpPost("/v1/groups/leave")]
public sealed record LeaveGroupExclusiveRequest(Session Session, [Required, Body("id")] string GroupId)
    : HttpSessionRequest(Session);

/// <summary>Leaves the current group and joins another.</summary>
[HttpPost("/v1/groups/change")]
public sealed record ChangeUserGroupRequest(Session Session, [Required, Body("id")] string GroupId) : HttpSessionRequest(Session);

[HttpPost("/v1/groups/{Id}/promote")]
public sealed record PromoteGroupUsersRequest(
    Session Session, [Required] string Id, [Body("state")] GroupUserState State,
    [Required, Body("user_ids")] ISet<string> UserIds)
    : HttpSessionRequest(Session);

[HttpPost("/v1/groups/{Id}/demote")]
public sealed record DemoteGroupUsersRequest(
    Session Session, [Required] string Id, [Body("state")] GroupUserState State,
    [Required, Body("user_ids")] ISet<string> UserIds)
    : HttpSessionRequest(Session);

[HttpPost("/v1/groups/{Id}/transfer")]
public sealed record TransferSuperadminRightsRequest(Session Session, [Required] string Id,
    [Required, Body("target")] string UserId)
    : HttpSessionRequest(Session);
