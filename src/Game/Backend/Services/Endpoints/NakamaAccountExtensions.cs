/*
 * Sends a logged-in player's account requests: profile, metadata, rating, purchases and blocked
 * users. Apart from the user lookup, which goes through GetUsersAsync, the methods convert the
 * session with ToCrvSession, put it in a request object, and give that to client.Send along with
 * the unconverted session. Responses that carry data are unwrapped or put in a result model; for
 * the others the task only signals completion or failure. No state is kept here between calls.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaAccountExtensions
{
    /// <summary>
    /// GetUserAsync asks for a list of one ID and takes its first entry with a list pattern, so a
    /// null response, a null list and an empty list give null instead of an exception.
    /// </summary>
    extension(GameServerClient client)
    {
        /// <summary>Null if there is no such user.</summary>
        public async Task<NakamaUser?> GetUserAsync(
            NakamaSession session, string userId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            (await client.GetUsersAsync(session, [userId], null, null, retryConfiguration, canceller))?.Users is [var user, ..]
                ? user : null;

        // The request takes its strings in another order than this method: username comes first
        // here but last there. They are all nullable strings, so a swapped pair would compile and
        // update the wrong field.
        public async Task<IUpdateAccountResult> UpdateAccountExAsync(
            NakamaSession session, string? username = null, string? displayName = null, string? avatarUrl = null,
            string? langTag = null, string? location = null, string? timezone = null,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            new UpdateAccountResult((await client.Send(session, new UpdateCurrentAccountExRequest(session.ToCrvSession(),
                avatarUrl, displayName, langTag, location, timezone, username), retryConfiguration, canceller)).Result);

        // The metadata object goes to the request unconverted, and the response is discarded.
        public async Task WriteUserMetadataAsync(
            NakamaSession session, object? metadata, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new WriteUserMetadataRequest(session.ToCrvSession(), metadata), retryConfiguration,
                canceller);

        // Unlike WriteUserMetadataAsync, this returns the server's Result, wrapped in a model.
        public async Task<IMergeUserMetadataResult> MergeUserMetadataAsync(
            NakamaSession session, object? metadata, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            new MergeUserMetadataResult((await client.Send(session,
                new MergeUserMetadataRequest(session.ToCrvSession(), metadata), retryConfiguration, canceller)).Result);

        /// <param name="session">The player.</param>
        /// <param name="delta">Is added to the rating.</param>
        /// <param name="retryConfiguration">Null disables retries.</param>
        /// <param name="canceller">Cancels the request.</param>
        public async Task UpdateUserRatingAsync(
            NakamaSession session, long delta, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new UpdateCurrentUserRatingRequest(session.ToCrvSession(), delta), retryConfiguration,
                canceller);

        public async Task<IUserPurchaseData> GetUserPurchaseDataAsync(
            NakamaSession session, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            new UserPurchaseDataResponse((await client.Send(session, new GetUserPurchaseDataRequest(session.ToCrvSession()),
                retryConfiguration, canceller)).UserPurchaseData);

        // The parameter ids has no default, so blocking by name alone needs an explicit null:
        // BlockUsersAsync(session, null, ["ann"]).
        public async Task BlockUsersAsync(
            NakamaSession session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            await client.Send(session, new BlockUsersRequest(session.ToCrvSession(), ids, usernames), retryConfiguration,
                canceller);

        // Takes the same arguments as BlockUsersAsync, with the same explicit null for names
        // alone.
        public async Task UnblockUsersAsync(
            NakamaSession session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            await client.Send(session, new UnblockUsersRequest(session.ToCrvSession(), ids, usernames), retryConfiguration,
                canceller);

        // Result is returned as it came, so callers must handle null as well as an empty list.
        public async Task<List<string>?> GetBlockedUserIdsAsync(
            NakamaSession session, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            (await client.Send(session, new GetBlockedUserIdsRequest(session.ToCrvSession()), retryConfiguration,
                canceller)).Result;
    }
}
