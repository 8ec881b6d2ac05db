namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaAccountExtensions
{
    extension(GameServerClient client)
    {
        /// <summary>Null if there is no such user.</summary>
        public async Task<ApiUser?> GetUserAsync(Session session, string userId, CallOptions options = default) =>
            (await client.GetUsersAsync(session, [userId], options: options)) is [var user, ..] ? new ApiUser(user) : null;

        public async Task<UpdateAccountResult> UpdateAccountExAsync(
            Session session, string? username = null, string? displayName = null, string? avatarUrl = null,
            string? langTag = null, string? location = null, string? timezone = null, CallOptions options = default) =>
            new((await client.Send(new UpdateCurrentAccountExRequest(
                session, avatarUrl, displayName, langTag, location, timezone, username), options)).Result);

        public Task WriteUserMetadataAsync(Session session, object? metadata, CallOptions options = default) =>
            client.Send(new WriteUserMetadataRequest(session, metadata), options);

        public async Task<MergeUserMetadataResult> MergeUserMetadataAsync(
            Session session, object? metadata, CallOptions options = default) =>
            new((await client.Send(new MergeUserMetadataRequest(session, metadata), options)).Result);

        /// <param name="session">The player.</param>
        /// <param name="delta">Is added to the rating.</param>
        /// <param name="options">Cancellation and retries.</param>
        public Task UpdateUserRatingAsync(Session session, long delta, CallOptions options = default) =>
            client.Send(new UpdateCurrentUserRatingRequest(session, delta), options);

        public async Task<UserPurchaseDataResponse> GetUserPurchaseDataAsync(Session session, CallOptions options = default) =>
            new((await client.Send(new GetUserPurchaseDataRequest(session), options)).UserPurchaseData);

        public Task BlockUsersAsync(
            Session session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null, CallOptions options = default) =>
            client.Send(new BlockUsersRequest(session, ids, usernames), options);

        public Task UnblockUsersAsync(
            Session session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null, CallOptions options = default) =>
            client.Send(new UnblockUsersRequest(session, ids, usernames), options);

        public async Task<List<string>> GetBlockedUserIdsAsync(Session session, CallOptions options = default) =>
            (await client.Send(new GetBlockedUserIdsRequest(session), options)).Result ?? [];
    }
}
