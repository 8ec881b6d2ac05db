/*
 * Manages a group's members for an administrator: adding, kicking, promoting, demoting and handing
 * over superadmin rights. Requests carry the session converted by ToCrvSession, while client.Send
 * also gets the NakamaSession itself. Adding several users reports refusals in the result; adding
 * one user calls that method and throws if the user is missing from the added ones. Promotion and
 * demotion accept the state as a number or as a GroupUserState, and the enum versions cast it and
 * forward to the numeric ones, which do the sending.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

// What a group's administrators do with its members.
public static partial class NakamaGroupsExtentions
{
    extension(GameServerClient client)
    {
        // A finished task only means that the server answered. Individual refusals are in the
        // result's Errors, so callers with several users must check IsUserAdded for each of them.
        public async Task<IAddGroupUsersExclusivelyResult> AddGroupUsersExclusivelyAsync(
            NakamaSession session, string groupId, IEnumerable<string> userIds, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            new AddGroupUsersExclusivelyResult((await client.Send(session, new AddGroupUsersExclusiveRequest(
                session.ToCrvSession(), groupId, userIds), retryConfiguration, canceller)).Errors);

        /// <summary>Fails with the server's reason if the user was not added.</summary>
        public async Task AddGroupUserExclusivelyAsync(
            NakamaSession session, string groupId, string userId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default)
        {
            // The single ID is wrapped in a collection so that both ways of adding share one
            // request type.
            var result = await client.AddGroupUsersExclusivelyAsync(session, groupId, [userId], retryConfiguration, canceller);
            // Turns a refusal that the bulk call merely reports into an exception. If Errors is
            // null or holds a null reason, the fallback text is used, so the exception still has a
            // message.
            if (!result.IsUserAdded(userId))
                throw new CrvException(result.Errors?[userId] ?? "The server has not confirmed that the user was added.");
        }

        /// <param name="session">An administrator.</param>
        /// <param name="groupId">The group.</param>
        /// <param name="userIds">The users to remove.</param>
        /// <param name="postMoreInfoToChat">Whether the group's chat names both.</param>
        /// <param name="retryConfiguration">Null disables retries.</param>
        /// <param name="canceller">Cancels the request.</param>
        public async Task KickGroupUsersExAsync(
            NakamaSession session, string groupId, IEnumerable<string> userIds, bool? postMoreInfoToChat = null,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            await client.Send(session, new KickGroupUsersRequest(session.ToCrvSession(), groupId, userIds, postMoreInfoToChat),
                retryConfiguration, canceller);

        // Sends the number unchecked, so a value outside GroupUserState gets as far as the
        // request. The IDs are passed on as given, without removing duplicates.
        public async Task PromoteGroupUsersAsync(
            NakamaSession session, string groupId, int state, IEnumerable<string> ids,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            await client.Send(session, new PromoteGroupUsersRequest(session.ToCrvSession(), groupId, state, ids),
                retryConfiguration, canceller);

        // The cast selects the numeric overload. Without it, the call would bind to this same
        // method and recurse without end.
        public Task PromoteGroupUsersAsync(
            NakamaSession session, string groupId, GroupUserState state, IEnumerable<string> ids,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            client.PromoteGroupUsersAsync(session, groupId, (int)state, ids, retryConfiguration, canceller);

        // Mirrors the numeric PromoteGroupUsersAsync but sends a demotion request; state and IDs
        // are passed on unchecked here too.
        public async Task DemoteGroupUsersAsync(
            NakamaSession session, string groupId, int state, IEnumerable<string> ids,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            await client.Send(session, new DemoteGroupUsersRequest(session.ToCrvSession(), groupId, state, ids),
                retryConfiguration, canceller);

        // As in the promotion overload, the cast to int is what keeps this method from calling
        // itself.
        public Task DemoteGroupUsersAsync(
            NakamaSession session, string groupId, GroupUserState state, IEnumerable<string> ids,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            client.DemoteGroupUsersAsync(session, groupId, (int)state, ids, retryConfiguration, canceller);

        // Takes exactly one user, unlike the other role changes, which take a sequence.
        public async Task TransferSuperadminRightsAsync(
            NakamaSession session, string groupId, string userId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new TransferSuperadminRightsRequest(session.ToCrvSession(), groupId, userId),
                retryConfiguration, canceller);
    }
}
