/*
 * Searches, creates, changes and deletes groups, and manages who belongs to them and with what
 * standing. Requests with a group id in the path derive from GroupRequest, or hold a GroupId of
 * their own; GroupRequest escapes the id in its constructor, so "a/b" becomes "a%2Fb" and cannot
 * add a path segment, and a null id throws there. Lists come in pages, whose Cursor is given to
 * the next request. Body records turn metadata into a JObject and copy sequences as they are
 * built, so bad input fails before anything is sent.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>A user's standing in a group. Requests and records contain its number.</summary>
public enum GroupUserState { Superadmin, Admin, Member, JoinRequest, Banned }

public sealed record Group(
    string? AvatarUrl, string? CreateTime, string? CreatorId, string? Description, int EdgeCount, string? Id, string? LangTag,
    int MaxCount, string? Metadata, string? Name, bool Open, string? UpdateTime, GroupFilterList? Filters, long Rating,
    long Level) : WireRecord
{
    /// <summary>
    /// The JSON name is the short "exp", so it has to be given by hand.
    /// </summary>
    [JsonProperty("exp")] public long Experience { get; init; }
}

/// <summary>A list of members sets the user, a user's list of groups sets the group.</summary>
public sealed record GroupUser(Group? Group, int State, User? User) : WireRecord;

/// <summary>
/// A reply without the list leaves the initial empty list in place, and an explicit null is ignored
/// instead of being written over it. Callers can therefore go through Groups without a null check.
/// </summary>
public sealed record GetGroupsResult(string? Cursor) : WireRecord
{
    /// <summary>Empty if the reply has no list.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] public List<Group> Groups { get; init; } = [];
}

/// <summary>
/// Unlike Groups in GetGroupsResult, this list has no initial value and is null if the reply lacks
/// it. The same holds for GetUserGroupsResult.
/// </summary>
public sealed record GetGroupUsersResult(string? Cursor) : WireRecord
{
    public List<GroupUser>? GroupUsers { get; init; }
}

public sealed record GetUserGroupsResult(string? Cursor) : WireRecord
{
    /// <summary>
    /// The entries are memberships, not groups: each has the user's State next to the Group, while
    /// its User is not set.
    /// </summary>
    [JsonProperty("user_groups")] public List<GroupUser>? Groups { get; init; }
}

public sealed class GetGroupsResponse : HttpResponseBase<GetGroupsResult>;

public sealed class GetGroupUsersResponse : HttpResponseBase<GetGroupUsersResult>;

public sealed class GetUserGroupsResponse : HttpResponseBase<GetUserGroupsResult>;

public sealed class CreateGroupResponse : HttpResponseBase<Group>
{
    public Group Group => Result;
}

/// <summary>
/// Keys are user ids and values the reasons why these users were not added;
/// GameServerClientExtensions.AddGroupUserExclusivelyAsync reads them so. The type allows null.
/// </summary>
public sealed class AddGroupUsersExclusiveResponse : HttpResponseBase<Dictionary<string, string>?>
{
    public Dictionary<string, string>? Errors => Result;
}

/// <summary>A request whose path contains a group's id.</summary>
public abstract record GroupRequest<T>(Session Session, string Id) : HttpSessionRequest<T>(Session)
    where T : HttpResponseBase, new()
{
    /// <summary>Escaped.</summary>
    [Required] public string Id { get; } = Uri.EscapeDataString(Id);
}

/// <inheritdoc cref="GroupRequest{T}"/>
public abstract record GroupRequest(Session Session, string Id) : HttpSessionRequest(Session)
{
    /// <inheritdoc cref="GroupRequest{T}.Id"/>
    [Required] public string Id { get; } = Uri.EscapeDataString(Id);
}

[HttpGet("/v1/groups")]
public sealed record GetGroupsRequest : HttpSessionRequest<GetGroupsResponse>
{
    /// <summary>
    /// Every condition is optional. The parameters include several neighbouring strings and flags
    /// of the same type, so use named arguments; a swapped isFull and hasFilters would compile.
    /// </summary>
    public GetGroupsRequest(
        Session session, string? name = null, string? subname = null, string? langTag = null, int? size = null,
        bool? open = null, bool? isFull = null, bool? hasFilters = null, IEnumerable<IFilterQuery>? filters = null,
        int? limit = null, string? cursor = null, bool? checkUsersGroups = null, bool? shuffleGroups = null)
        : base(session)
    {
        Name = name;
        Subname = subname;
        LanguageTag = langTag;
        Size = size;
        Open = open;
        IsFull = isFull;
        CheckUsersGroups = checkUsersGroups;
        Shuffle = shuffleGroups;
        HasFilters = hasFilters;
        Limit = limit;
        Cursor = cursor;
        // A copy, so a lazy query runs once and the caller's later changes have no effect. Null
        // stays null.
        Filters = filters?.ToArray();
    }

    [QueryParameter("name")] public string? Name { get; }
    [QueryParameter("subname")] public string? Subname { get; }
    [QueryParameter("lang_tag")] public string? LanguageTag { get; }
    [QueryParameter("size")] public int? Size { get; }
    [QueryParameter("open")] public bool? Open { get; }
    [QueryParameter("is_full")] public bool? IsFull { get; }
    [QueryParameter("check_users_groups")] public bool? CheckUsersGroups { get; }
    [QueryParameter("shuffle_groups")] public bool? Shuffle { get; }
    [QueryParameter("has_filters")] public bool? HasFilters { get; }
    [QueryParameter("limit")] public int? Limit { get; }
    [QueryParameter("cursor")] public string? Cursor { get; }
    /// <summary>
    /// Each entry goes into the query as its text, so an implementation of IFilterQuery must return
    /// JSON from ToString.
    /// </summary>
    [QueryParameter("filter_fields")] public IReadOnlyList<IFilterQuery>? Filters { get; }

    /// <summary>A condition on one filter. Its text is its JSON.</summary>
    public interface IFilterQuery
    {
        int Id { get; }
    }

    /// <summary>
    /// Filters with different value types fit into one list through the base interface, which has
    /// no type argument. T can be covariant because it is only returned.
    /// </summary>
    public interface IFilterQuery<out T> : IFilterQuery
    {
        /// <summary>A <see cref="ComparisonOperation"/>.</summary>
        int Operation { get; }

        T Value { get; }
    }

    /// <summary>
    /// The attributes fix the JSON names, which differ from the property names: an Id of 3,
    /// Operation of 1 and Value of 50 become {"field":3,"comparison":1,"value":50}.
    /// </summary>
    public sealed record FilterQuery<T>(
        [property: JsonProperty("field")] int Id, [property: JsonProperty("comparison")] int Operation,
        [property: JsonProperty("value")] T Value) : IFilterQuery<T>
    {
        /// <summary>
        /// Needed because the default text of a record, such as "FilterQuery { Id = 3, ... }", is
        /// not JSON.
        /// </summary>
        public override string ToString() => JsonConvert.SerializeObject(this);
    }
}

/// <summary>
/// Shares its response class with GetGroupsRequest, so here too an absent list arrives as an empty
/// one.
/// </summary>
[HttpGet("/v1/groups/acceptable")]
public sealed record GetSuitableGroupsRequest(
    Session Session, [QueryParameter("name")] string? Name = null, [QueryParameter("lang_tag")] string? LanguageTag = null,
    [QueryParameter("limit")] int? Limit = null, [QueryParameter("cursor")] string? Cursor = null)
    : HttpSessionRequest<GetGroupsResponse>(Session);

/// <summary>
/// Id is a user's id here and goes into the query, not the path, so this is no GroupRequest and
/// does not escape it. State is the number of a GroupUserState, for example 3 for JoinRequest.
/// </summary>
[HttpGet("/v1/groups/list")]
public sealed record GetUserGroupsRequest(
    Session Session, [Required, QueryParameter("id")] string Id, [QueryParameter("state")] int? State = null,
    [QueryParameter("limit")] int? Limit = null, [QueryParameter("cursor")] string? Cursor = null)
    : HttpSessionRequest<GetUserGroupsResponse>(Session);

/// <summary>
/// The parameter Id creates no property of its own, because the inherited one has the same name and
/// type. The placeholder is therefore filled with the escaped id. This holds for all records here
/// that derive from GroupRequest.
/// </summary>
[HttpGet("/v1/groups/{Id}/list")]
public sealed record GetGroupUsersRequest(
    Session Session, string Id, [QueryParameter("only_members")] bool OnlyMembers, [QueryParameter("state")] int? State,
    [QueryParameter("limit")] int Limit, [QueryParameter("cursor")] string? Cursor)
    : GroupRequest<GetGroupUsersResponse>(Session, Id);

[HttpPost("/v1/groups")]
public sealed record CreateGroupRequest(Session Session, [Required, BodyParameter] CreateGroupRequest.Body RequestBody)
    : HttpSessionRequest<CreateGroupResponse>(Session)
{
    /// <summary>
    /// Since metadata is declared as object here, the Body constructor that converts it is chosen.
    /// Blank text becomes null and is left out of the JSON; text that is no JSON object throws a
    /// FormatException before a request exists.
    /// </summary>
    public CreateGroupRequest(
        Session session, string name, string? description = null, string? avatarUrl = null, string? langTag = null,
        int size = 100, bool? open = null, bool? exclusive = null, object? metadata = null, JObject? filters = null)
        : this(session, new Body(name, description, avatarUrl, langTag, size, open, exclusive, metadata, filters))
    {
    }

    /// <param name="Name">The group's name.</param>
    /// <param name="Description">Free text.</param>
    /// <param name="AvatarUrl">The URL of the group's picture.</param>
    /// <param name="LangTag">A culture name such as "en".</param>
    /// <param name="Size">The maximum number of members.</param>
    /// <param name="Open">Whether players can join without a request.</param>
    /// <param name="Exclusive">Whether the founder leaves all other groups.</param>
    /// <param name="Metadata">Free-form.</param>
    /// <param name="Filters">From <see cref="GroupFiltersModifier.GetFilters"/>.</param>
    [JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
    public sealed record Body(
        [Required] string Name, string? Description, string? AvatarUrl, string? LangTag,
        [property: JsonProperty("max_count")] int Size, bool? Open, bool? Exclusive, JObject? Metadata, JObject? Filters)
        : WireRecord
    {
        /// <summary>Accepts what <see cref="CrvUtil.ConvertToJsonObject"/> does as metadata.</summary>
        public Body(
            string name, string? description, string? avatarUrl, string? langTag, int size, bool? open, bool? exclusive,
            object? metadata, JObject? filters)
            : this(name, description, avatarUrl, langTag, size, open, exclusive, CrvUtil.ConvertToJsonObject(metadata), filters)
        {
        }
    }
}

/// <summary>
/// Has the same method and path as WriteGroupMetadataRequest; the two differ in what their bodies
/// contain.
/// </summary>
[HttpPut("/v1/groups/{Id}")]
public sealed record UpdateGroupExRequest(Session Session, string Id, [BodyParameter] UpdateGroupExRequest.Body? RequestBody)
    : GroupRequest(Session, Id)
{
    /// <summary>
    /// Null values are left out of the body, except size. Filters to set and ids of filters to
    /// remove are separate arguments, so one request can do both.
    /// </summary>
    public UpdateGroupExRequest(
        Session session, string id, string? name = null, string? description = null, string? avatarUrl = null,
        string? langTag = null, int? size = null, bool? open = null, object? metadata = null, JObject? filters = null,
        IEnumerable<int>? removeFilters = null)
        : this(session, id, new Body(name, description, avatarUrl, langTag, size, open, metadata, filters, removeFilters))
    {
    }

    /// <summary>
    /// Nulls are ignored for the record as a whole, but the setting on Size overrides this: a null
    /// size is written as "max_size": null. The name also differs from the "max_count" that
    /// CreateGroupRequest sends.
    /// </summary>
    [JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
    public sealed record Body(
        string? Name, string? Description, string? AvatarUrl, string? LangTag,
        [property: JsonProperty("max_size", NullValueHandling = NullValueHandling.Include)] int? Size, bool? Open,
        JObject? Metadata, JObject? Filters, IEnumerable<int>? RemoveFilters) : WireRecord
    {
        /// <summary>Accepts what <see cref="CrvUtil.ConvertToJsonObject"/> does as metadata.</summary>
        public Body(
            string? name, string? description, string? avatarUrl, string? langTag, int? size, bool? open, object? metadata,
            JObject? filters, IEnumerable<int>? removeFilters)
            : this(
                name, description, avatarUrl, langTag, size, open, CrvUtil.ConvertToJsonObject(metadata), filters, removeFilters)
        {
        }

        /// <summary>
        /// Replaces the property that the parameter would create, in order to store a copy. A lazy
        /// sequence would otherwise run again each time the body is written.
        /// </summary>
        public IEnumerable<int>? RemoveFilters { get; } = RemoveFilters?.ToArray();
    }
}

/// <summary>
/// Sends the metadata alone. Its body has no "max_size", which UpdateGroupExRequest writes even
/// when no size is given.
/// </summary>
[HttpPut("/v1/groups/{Id}")]
public sealed record WriteGroupMetadataRequest(
    Session Session, string Id, [BodyParameter] WriteGroupMetadataRequest.Body? RequestBody)
    : GroupRequest(Session, Id)
{
    /// <summary>
    /// The object type of the argument selects the converting constructor of Body, so JSON text, a
    /// JObject or any other object will do.
    /// </summary>
    public WriteGroupMetadataRequest(Session session, string id, object? metadata)
        : this(session, id, new Body(metadata))
    {
    }

    /// <summary>
    /// Null or blank metadata is left out, so the body then has no metadata property at all.
    /// </summary>
    [JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
    public sealed record Body(JObject? Metadata) : WireRecord
    {
        /// <summary>Accepts what <see cref="CrvUtil.ConvertToJsonObject"/> does as metadata.</summary>
        public Body(object? metadata)
            : this(CrvUtil.ConvertToJsonObject(metadata))
        {
        }
    }
}

/// <summary>
/// The placeholder is {GroupId}, which GroupRequest does not offer, so the record escapes the id
/// itself. A null id throws in the constructor, before the Required check could report it.
/// </summary>
[HttpDelete("/v2/group/{GroupId}")]
public sealed record DeleteGroupRequest(Session Session, [Required] string GroupId) : HttpSessionRequest(Session)
{
    /// <inheritdoc cref="GroupRequest{T}.Id"/>
    public string GroupId { get; } = Uri.EscapeDataString(GroupId);
}

[HttpPost("/v2/group/{Id}/join")]
public sealed record JoinGroupRequest(Session Session, string Id) : GroupRequest(Session, Id);

[HttpPost("/v2/group/{GroupId}/leave")]
public sealed record LeaveGroupRequest(Session Session, [Required] string GroupId) : HttpSessionRequest(Session);

/// <summary>
/// Keeps the caller's list without a copy, so the list must not change until the request has been
/// sent. BanGroupUsersRequest does the same.
/// </summary>
[HttpPost("/v2/group/{Id}/add")]
public sealed record AddGroupUsersRequest(
    Session Session, string Id, [Required, QueryParameter("user_ids")] IReadOnlyList<string> Users) : GroupRequest(Session, Id);

[HttpPost("/v2/group/{Id}/ban")]
public sealed record BanGroupUsersRequest(
    Session Session, string Id, [Required, QueryParameter("user_ids")] IReadOnlyList<string> Users) : GroupRequest(Session, Id);

/// <param name="Session">An administrator.</param>
/// <param name="Id">The group.</param>
/// <param name="UserIds">The users to remove.</param>
/// <param name="PostNotification">Whether the group's chat names both.</param>
[HttpPost("/v2/group/{Id}/kick")]
public sealed record KickGroupUsersRequest(
    Session Session, string Id, [Required, QueryParameter("user_ids")] IEnumerable<string> UserIds,
    [QueryParameter("with_more_info")] bool? PostNotification = null) : GroupRequest(Session, Id)
{
    /// <summary>
    /// Stores a copy. The null-conditional call lets a null sequence through, which leaves it to
    /// the Required check instead of throwing here.
    /// </summary>
    public IEnumerable<string> UserIds { get; } = UserIds?.ToArray()!;
}

/// <summary>
/// Unlike AddGroupUsersRequest it sends the users in the body and has a typed reply with the
/// failures per user, so a successful response does not mean that all were added.
/// </summary>
[HttpPost("/v1/groups/{Id}/add")]
public sealed record AddGroupUsersExclusiveRequest(
    Session Session, string Id, [Required, BodyParameter] AddGroupUsersExclusiveRequest.Body RequestBody)
    : GroupRequest<AddGroupUsersExclusiveResponse>(Session, Id)
{
    /// <summary>
    /// A null sequence throws an ArgumentNullException here, as Body copies it at once.
    /// </summary>
    public AddGroupUsersExclusiveRequest(Session session, string id, IEnumerable<string> users)
        : this(session, id, new Body(users))
    {
    }

    public sealed record Body(IEnumerable<string> Users) : WireRecord
    {
        /// <summary>
        /// Sent as "user_ids". The copy fixes the list at construction, and duplicates are kept.
        /// </summary>
        [JsonProperty("user_ids")] public IEnumerable<string> Users { get; } = Users.ToArray();
    }
}

[HttpPost("/v1/groups/{Id}/join")]
public sealed record JoinGroupExclusiveRequest(Session Session, string Id) : GroupRequest(Session, Id);

[HttpPost("/v1/groups/leave")]
public sealed record LeaveGroupExclusiveRequest(
    Session Session, [Required, BodyParameter] LeaveGroupExclusiveRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    /// <summary>
    /// The path has no placeholder, so the id goes into the body and is not escaped.
    /// </summary>
    public LeaveGroupExclusiveRequest(Session session, string groupId)
        : this(session, new Body(groupId))
    {
    }

    public sealed record Body([Required][property: JsonProperty("id")] string GroupId) : WireRecord;
}

/// <summary>Leaves the current group and joins another.</summary>
[HttpPost("/v1/groups/change")]
public sealed record ChangeUserGroupRequest(Session Session, [Required, BodyParameter] ChangeUserGroupRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    /// <summary>
    /// Takes the id of the group to join. The group to leave is not named.
    /// </summary>
    public ChangeUserGroupRequest(Session session, string groupId)
        : this(session, new Body(groupId))
    {
    }

    public sealed record Body([Required][property: JsonProperty("id")] string GroupId) : WireRecord;
}

[HttpPost("/v1/groups/{Id}/promote")]
public sealed record PromoteGroupUsersRequest(
    Session Session, string Id, [Required, BodyParameter] PromoteGroupUsersRequest.Body RequestBody)
    : GroupRequest(Session, Id)
{
    /// <summary>
    /// The state is the number of a GroupUserState and applies to all the users of this request, so
    /// different states need separate requests.
    /// </summary>
    public PromoteGroupUsersRequest(Session session, string id, int state, IEnumerable<string> users)
        : this(session, id, new Body(state, users))
    {
    }

    public sealed record Body(int State, IEnumerable<string> UserIds) : WireRecord
    {
        /// <summary>
        /// A set removes duplicates: "a", "b", "a" is sent as two ids. Comparison is
        /// case-sensitive, and a null sequence throws.
        /// </summary>
        public IEnumerable<string> UserIds { get; } = UserIds.ToHashSet();
    }
}

[HttpPost("/v1/groups/{Id}/demote")]
public sealed record DemoteGroupUsersRequest(
    Session Session, string Id, [Required, BodyParameter] DemoteGroupUsersRequest.Body RequestBody)
    : GroupRequest(Session, Id)
{
    /// <summary>
    /// Takes its arguments in the same order as PromoteGroupUsersRequest; the path alone tells the
    /// server which of the two is meant.
    /// </summary>
    public DemoteGroupUsersRequest(Session session, string id, int state, IEnumerable<string> users)
        : this(session, id, new Body(state, users))
    {
    }

    public sealed record Body(int State, IEnumerable<string> UserIds) : WireRecord
    {
        /// <summary>
        /// Copied into a set as in PromoteGroupUsersRequest, so a user listed twice is sent once.
        /// </summary>
        public IEnumerable<string> UserIds { get; } = UserIds.ToHashSet();
    }
}

[HttpPost("/v1/groups/{Id}/transfer")]
public sealed record TransferSuperadminRightsRequest(
    Session Session, string Id, [Required, BodyParameter] TransferSuperadminRightsRequest.Body RequestBody)
    : GroupRequest(Session, Id)
{
    /// <summary>
    /// The first id is the group, the second the user who receives the rights. Both are strings, so
    /// swapping them compiles.
    /// </summary>
    public TransferSuperadminRightsRequest(Session session, string id, string userId)
        : this(session, id, new Body(userId))
    {
    }

    /// <summary>
    /// The user id is sent under the name "target" and, being in the body, is not escaped.
    /// </summary>
    public sealed record Body([Required][property: JsonProperty("target")] string UserId) : WireRecord;
}
