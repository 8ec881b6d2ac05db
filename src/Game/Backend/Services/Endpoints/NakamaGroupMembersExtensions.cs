/*
 * Lets a group's administrators add, kick, promote and demote members and hand over superadmin
 * rights. The methods put the session in a request and send it with the call options. Adding
 * several users reports failures in the result, while adding one user builds on that call and
 * turns a failure into an exception.
 */
namespace Skirmish.Backend.Services.Endpoints;

/// <summary>What a group's administrators do with its members.</summary>
public static class NakamaGroupMembersExtensions
{
    extension(GameServerClient client)
    {
        // Completion doesn't mean that everyone was added. Refusals are in the result's Errors, so
        // check IsUserAdded for the users that matter.
        public async Task<AddGroupUsersExclusivelyResult> AddGroupUsersExclusivelyAsync(
            Session session, string groupId, IEnumerable<string> userIds, CallOptions options = default) =>
            new((await client.Send(new AddGroupUsersExclusiveRequest(session, groupId, userIds), options)).Errors);

        /// <summary>Fails with the server's reason if the user was not added.</summary>
        public async Task AddGroupUserExclusivelyAsync(
            Session session, string groupId, string userId, CallOptions options = default)
        {
            var result = await client.AddGroupUsersExclusivelyAsync(session, groupId, [userId], options);
            // A refusal doesn't make the bulk call throw, so without this check it would pass for
            // success. The fallback text covers a result without a reason.
            if (!result.IsUserAdded(userId))
                throw new CrvException(result.Errors?[userId] ?? "The server has not confirmed that the user was added.");
        }

        /// <param name="session">An administrator.</param>
        /// <param name="groupId">The group.</param>
        /// <param name="userIds">The users to remove.</param>
        /// <param name="postMoreInfoToChat">Whether the group's chat names both.</param>
        /// <param name="options">Cancellation and retries.</param>
        public Task KickGroupUsersExAsync(
            Session session, string groupId, IEnumerable<string> userIds, bool? postMoreInfoToChat = null,
            CallOptions options = default) =>
            client.Send(new KickGroupUsersRequest(session, groupId, userIds, postMoreInfoToChat), options);

        // ToHashSet reads the sequence once, before sending, and drops duplicates: ["a", "a", "b"]
        // sends two IDs. As the method isn't async, a null sequence throws at the call itself, not
        // when the task is awaited.
        public Task PromoteGroupUsersAsync(
            Session session, string groupId, GroupUserState state, IEnumerable<string> userIds, CallOptions options = default) =>
            client.Send(new PromoteGroupUsersRequest(session, groupId, state, userIds.ToHashSet()), options);

        // Removes duplicates and rejects a null sequence in the same way as
        // PromoteGroupUsersAsync.
        public Task DemoteGroupUsersAsync(
            Session session, string groupId, GroupUserState state, IEnumerable<string> userIds, CallOptions options = default) =>
            client.Send(new DemoteGroupUsersRequest(session, groupId, state, userIds.ToHashSet()), options);

        public Task TransferSuperadminRightsAsync(
            Session session, string groupId, string userId, CallOptions options = default) =>
            client.Send(new TransferSuperadminRightsRequest(session, groupId, userId), options);
    }
}
