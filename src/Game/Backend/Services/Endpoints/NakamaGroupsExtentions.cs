/*
 * Finds, creates, changes, joins and leaves groups for the player of a NakamaSession. The methods
 * convert the session with ToCrvSession for the request body and hand the unconverted one to
 * client.Send with the retry configuration and the canceller. Listing and creating wrap the
 * response in a model and return it as an interface, while the remaining calls return no data.
 * CreateGroupExclusivelyAsync adds no request of its own: it calls CreateGroupExAsync with
 * exclusive set to true.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>"Exclusive" calls also remove the player from all other groups.</summary>
public static partial class NakamaGroupsExtentions
{
    /// <summary>
    /// The two constants take effect differently. GroupsPerPage is applied inside the methods when
    /// the limit is null, so a new value works without rebuilding callers. UsersPerPage is the
    /// default of a public optional parameter, which the compiler copies into calling code, so
    /// callers keep the old value until they are rebuilt.
    /// </summary>
    private const int GroupsPerPage = 50, UsersPerPage = 10;

    /// <summary>
    /// CreateGroupExAsync and UpdateGroupExAsync pass metadata to the request unconverted, and a
    /// null filters modifier leaves the filter arguments null. An update also sends
    /// GetCrvRemovedFilters, because leaving a filter out of the set ones would not ask for its
    /// removal. In CreateGroupExclusivelyAsync, the named argument exclusive must stay in its own
    /// position, the eighth, as positional arguments follow it.
    /// </summary>
    extension(GameServerClient client)
    {
        // If filters or its Filters is null, the request gets null instead of an empty sequence.
        // Otherwise Select converts the values lazily: GetCrvFilter runs only when the sequence is
        // enumerated, so don't change the filters while the call is under way. Only a null limit
        // becomes 50; a limit of 0 is sent as 0. The flag hasFilters isn't derived from filters,
        // so set it separately if it is needed.
        public async Task<IListGroupsResult> ListGroupsExAsync(
            NakamaSession session, string? name = null, string? subname = null, string? langTag = null, int? size = null,
            bool? open = null, bool? isFull = null, bool? hasFilters = null, GroupFiltersQuery? filters = null,
            int? limit = null, string? cursor = null, bool? checkUsersGroups = null, bool? shuffleGroups = null,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            new ListGroupsResultModel((await client.Send(session, new GetGroupsRequest(
                session.ToCrvSession(), name, subname, langTag, size, open, isFull, hasFilters,
                filters?.Filters?.Values.Select(filter => filter.GetCrvFilter()), limit ?? GroupsPerPage, cursor,
                checkUsersGroups, shuffleGroups), retryConfiguration, canceller)).Result);

        /// <summary>Lists the groups that the player can join.</summary>
        public async Task<IListGroupsResult> ListAcceptableGroupsAsync(
            NakamaSession session, string? name = null, string? langTag = null, int? limit = null, string? cursor = null,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            new ListGroupsResultModel((await client.Send(session, new GetSuitableGroupsRequest(session.ToCrvSession(), name,
                langTag, limit ?? GroupsPerPage, cursor), retryConfiguration, canceller)).Result);

        // The cast to int? keeps a null state null, so no state given stays distinct from the
        // state whose value is 0. Unlike the group searches, this method doesn't replace a null
        // limit with GroupsPerPage; null goes to the request.
        public async Task<IListUserGroupsResult> ListUserGroupsExAsync(
            NakamaSession session, string userId, GroupUserState? state = null, int? limit = null, string? cursor = null,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            new ListUserGroupsModel((await client.Send(session, new GetUserGroupsRequest(session.ToCrvSession(), userId,
                (int?)state, limit, cursor), retryConfiguration, canceller)).Result);

        // Here state is a plain number, unlike in ListUserGroupsExAsync, so callers with a
        // GroupUserState must cast it. The limit can't be null and defaults to 10; for further
        // users, the caller passes a cursor. The parameters onlyMembers and state are sent side by
        // side without being checked against each other.
        public async Task<INakamaGroupUserList> ListGroupUsersExAsync(
            NakamaSession session, string groupId, bool onlyMembers = false, int? state = null, int limit = UsersPerPage,
            string? cursor = null, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            new ApiGroupUserList((await client.Send(session, new GetGroupUsersRequest(session.ToCrvSession(), groupId,
                onlyMembers, state, limit, cursor), retryConfiguration, canceller)).Result);

        /// <param name="session">The founder.</param>
        /// <param name="name">The group's name.</param>
        /// <param name="description">Free text.</param>
        /// <param name="avatarUrl">The URL of the group's picture.</param>
        /// <param name="langTag">A culture name such as "en".</param>
        /// <param name="size">The maximum number of members.</param>
        /// <param name="open">Whether players can join without a request.</param>
        /// <param name="exclusive">Whether the founder leaves all other groups.</param>
        /// <param name="metadata">JSON text or any object.</param>
        /// <param name="filters">Values that the group can be searched by.</param>
        /// <param name="retryConfiguration">Null disables retries.</param>
        /// <param name="canceller">Cancels the request.</param>
        public async Task<IGroup> CreateGroupExAsync(
            NakamaSession session, string name, string? description = null, string? avatarUrl = null, string? langTag = null,
            int size = 100, bool? open = null, bool? exclusive = null, object? metadata = null,
            GroupFiltersModifier? filters = null, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            new GroupModel((await client.Send(session, new CreateGroupRequest(
                session.ToCrvSession(), name, description, avatarUrl, langTag, size, open, exclusive, metadata,
                filters?.GetFilters()), retryConfiguration, canceller)).Group);

        /// <inheritdoc cref="CreateGroupExAsync"/>
        public Task<IGroup> CreateGroupExclusivelyAsync(
            NakamaSession session, string name, string? description = null, string? avatarUrl = null, string? langTag = null,
            int size = 100, bool? open = null, object? metadata = null, GroupFiltersModifier? filters = null,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) => client.CreateGroupExAsync(
                session, name, description, avatarUrl, langTag, size, open, exclusive: true, metadata, filters,
                retryConfiguration, canceller);

        /// <summary>Null values stay as they are.</summary>
        public async Task UpdateGroupExAsync(
            NakamaSession session, string groupId, string? name = null, string? description = null, string? avatarUrl = null,
            string? langTag = null, int? size = null, bool? open = null, object? metadata = null,
            GroupFiltersModifier? filters = null, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new UpdateGroupExRequest(session.ToCrvSession(), groupId, name, description, avatarUrl,
                langTag, size, open, metadata, filters?.GetFilters(), filters?.GetCrvRemovedFilters()), retryConfiguration,
                canceller);

        /// <inheritdoc cref="CreateGroupExAsync"/>
        public async Task WriteGroupMetadataAsync(
            NakamaSession session, string groupId, object? metadata, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new WriteGroupMetadataRequest(session.ToCrvSession(), groupId, metadata),
                retryConfiguration, canceller);

        // The response is awaited and dropped, so success shows only in the absence of an
        // exception. Callers that display groups must fetch them again afterwards.
        public async Task JoinGroupExclusivelyAsync(
            NakamaSession session, string groupId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new JoinGroupExclusiveRequest(session.ToCrvSession(), groupId),
                retryConfiguration, canceller);

        /// <summary>Leaves the current group and joins another.</summary>
        public async Task ChangeUserGroupAsync(
            NakamaSession session, string groupId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new ChangeUserGroupRequest(session.ToCrvSession(), groupId),
                retryConfiguration, canceller);

        // Needs the group's ID even though the session identifies the player, since no lookup of
        // the current group is done here. As with joining, the response is dropped and a failure
        // surfaces when the task is awaited.
        public async Task LeaveGroupExclusiveAsync(
            NakamaSession session, string groupId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new LeaveGroupExclusiveRequest(session.ToCrvSession(), groupId),
                retryConfiguration, canceller);
    }
}
