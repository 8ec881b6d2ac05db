/*
 * Finds, creates, changes, joins and leaves groups for the player of a Session. The methods build
 * a request from the session and their arguments, send it with the call options, and wrap the
 * returned Result or Group in a model if there is one. Creating and updating first convert
 * metadata with CrvUtil.ConvertToJsonObject and take the search values out of the filters
 * modifier. CreateGroupExclusivelyAsync only forwards to CreateGroupExAsync with one flag set.
 */
namespace Skirmish.Backend.Services.Endpoints;

/// <summary>"Exclusive" calls also remove the player from all other groups.</summary>
public static class NakamaGroupsExtensions
{
    /// <summary>
    /// These serve as default values of public optional parameters, which the compiler copies into
    /// the calling code. After a change, assemblies that call these methods keep the old page size
    /// until they are rebuilt.
    /// </summary>
    private const int GroupsPerPage = 50, UsersPerPage = 10;

    /// <summary>
    /// In CreateGroupExclusivelyAsync, the named argument exclusive is followed by positional ones,
    /// which C# allows only while it stands in its own position, the eighth. Moving that parameter
    /// in CreateGroupExAsync breaks the call. UpdateGroupExAsync sends removed filters separately
    /// from the set ones, since a filter that is merely absent would not tell the server to delete
    /// it.
    /// </summary>
    extension(GameServerClient client)
    {
        // The request's order differs from this method's: checkUsersGroups and shuffleGroups come
        // before hasFilters there, and the serialized filters come last. Four neighbouring
        // arguments are nullable booleans, so a mix-up would compile and change the search
        // silently. Passing filters doesn't set hasFilters; the two are sent independently.
        public async Task<ListGroupsResultModel> ListGroupsExAsync(
            Session session, string? name = null, string? subname = null, string? langTag = null, int? size = null,
            bool? open = null, bool? isFull = null, bool? hasFilters = null, GroupFiltersQuery? filters = null,
            int limit = GroupsPerPage, string? cursor = null, bool? checkUsersGroups = null, bool? shuffleGroups = null,
            CallOptions options = default) =>
            new((await client.Send(new GetGroupsRequest(
                session, name, subname, langTag, size, open, isFull, checkUsersGroups, shuffleGroups, hasFilters, limit, cursor,
                filters?.GetSerializedFilters()), options)).Result);

        /// <summary>Lists the groups that the player can join.</summary>
        public async Task<ListGroupsResultModel> ListAcceptableGroupsAsync(
            Session session, string? name = null, string? langTag = null, int limit = GroupsPerPage, string? cursor = null,
            CallOptions options = default) =>
            new((await client.Send(new GetSuitableGroupsRequest(session, name, langTag, limit, cursor), options)).Result);

        // The groups listed are those of userId, which is passed separately from the session.
        // Neither page constant applies here: a null limit is sent as null.
        public async Task<ListUserGroupsModel> ListUserGroupsExAsync(
            Session session, string userId, GroupUserState? state = null, int? limit = null, string? cursor = null,
            CallOptions options = default) =>
            new((await client.Send(new GetUserGroupsRequest(session, userId, state, limit, cursor), options)).Result);

        // Both onlyMembers and state are sent as given, and nothing here reconciles them. With the
        // default limit, a group of 25 users takes three pages of 10, 10 and 5; the caller passes
        // the cursor for the later ones.
        public async Task<ApiGroupUserList> ListGroupUsersExAsync(
            Session session, string groupId, bool onlyMembers = false, GroupUserState? state = null, int limit = UsersPerPage,
            string? cursor = null, CallOptions options = default) =>
            new((await client.Send(new GetGroupUsersRequest(
                session, groupId, onlyMembers, state, limit, cursor), options)).Result);

        /// <param name="session">The founder.</param>
        /// <param name="name">The group's name.</param>
        /// <param name="description">Free text.</param>
        /// <param name="avatarUrl">The address of the group's picture.</param>
        /// <param name="langTag">A culture name such as "en".</param>
        /// <param name="size">The maximum number of members.</param>
        /// <param name="open">Whether players can join without a request.</param>
        /// <param name="exclusive">Whether the founder leaves all other groups.</param>
        /// <param name="metadata">JSON text or any object.</param>
        /// <param name="filters">Values that the group can be searched by.</param>
        /// <param name="options">Cancellation and retries.</param>
        public async Task<GroupModel> CreateGroupExAsync(
            Session session, string name, string? description = null, string? avatarUrl = null, string? langTag = null,
            int size = 100, bool? open = null, bool? exclusive = null, object? metadata = null,
            GroupFiltersModifier? filters = null, CallOptions options = default) =>
            new((await client.Send(new CreateGroupRequest(
                session, name, description, avatarUrl, langTag, size, open, exclusive, CrvUtil.ConvertToJsonObject(metadata),
                filters?.GetFilters()), options)).Group);

        /// <inheritdoc cref="CreateGroupExAsync"/>
        public Task<GroupModel> CreateGroupExclusivelyAsync(
            Session session, string name, string? description = null, string? avatarUrl = null, string? langTag = null,
            int size = 100, bool? open = null, object? metadata = null, GroupFiltersModifier? filters = null,
            CallOptions options = default) => client.CreateGroupExAsync(
                session, name, description, avatarUrl, langTag, size, open, exclusive: true, metadata, filters, options);

        /// <summary>Null values stay as they are.</summary>
        public Task UpdateGroupExAsync(
            Session session, string groupId, string? name = null, string? description = null, string? avatarUrl = null,
            string? langTag = null, int? size = null, bool? open = null, object? metadata = null,
            GroupFiltersModifier? filters = null, CallOptions options = default) => client.Send(new UpdateGroupExRequest(
                session, groupId, name, description, avatarUrl, langTag, size, open, CrvUtil.ConvertToJsonObject(metadata),
                filters?.GetFilters(), filters?.GetRemovedFilters()), options);

        /// <inheritdoc cref="CreateGroupExAsync"/>
        public Task WriteGroupMetadataAsync(
            Session session, string groupId, object? metadata, CallOptions options = default) =>
            client.Send(new WriteGroupMetadataRequest(session, groupId, CrvUtil.ConvertToJsonObject(metadata)), options);

        // Send's task is returned directly, so failures reach the caller on awaiting it. No group
        // data comes back; list the groups again to see the new state.
        public Task JoinGroupExclusivelyAsync(Session session, string groupId, CallOptions options = default) =>
            client.Send(new JoinGroupExclusiveRequest(session, groupId), options);

        /// <summary>Leaves the current group and joins another.</summary>
        public Task ChangeUserGroupAsync(Session session, string groupId, CallOptions options = default) =>
            client.Send(new ChangeUserGroupRequest(session, groupId), options);

        // Takes the group explicitly instead of deriving it from the session, and returns no data,
        // like JoinGroupExclusivelyAsync.
        public Task LeaveGroupExclusiveAsync(Session session, string groupId, CallOptions options = default) =>
            client.Send(new LeaveGroupExclusiveRequest(session, groupId), options);
    }
}
