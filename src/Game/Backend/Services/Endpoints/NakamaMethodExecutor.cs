namespace Skirmish.Backend.Services.Endpoints;

/// <summary>Calls of the game server's API that the game does not use.</summary>
public static partial class NakamaMethodExecutor
{
    extension(GameServerClient client)
    {
        /// <summary>Ends all tokens of the log-in.</summary>
        public Task SessionLogoutAsync(string authToken, string refreshToken, CallOptions options = default) =>
            client.Send(new LogoutRequest(refreshToken, authToken), options);

        public Task DeleteGroupAsync(Session session, string groupId, CallOptions options = default) =>
            client.Send(new DeleteGroupRequest(session, groupId), options);

        public Task JoinGroupAsync(Session session, string groupId, CallOptions options = default) =>
            client.Send(new JoinGroupRequest(session, groupId), options);

        public Task LeaveGroupAsync(Session session, string groupId, CallOptions options = default) =>
            client.Send(new LeaveGroupRequest(session, groupId), options);

        public Task AddGroupUsersAsync(
            Session session, string groupId, IEnumerable<string> userIds, CallOptions options = default) =>
            client.Send(new AddGroupUsersRequest(session, groupId, userIds), options);

        public Task BanGroupUsersAsync(
            Session session, string groupId, IEnumerable<string> userIds, CallOptions options = default) =>
            client.Send(new BanGroupUsersRequest(session, groupId, userIds), options);

        /// <param name="session">The reader.</param>
        /// <param name="leaderboardId">The leaderboard.</param>
        /// <param name="ownerIds">Players whose records are also returned, whatever their rank.</param>
        /// <param name="expiry">Unix seconds; selects a finished period.</param>
        /// <param name="limit">1 to 100.</param>
        /// <param name="cursor">From the previous page.</param>
        /// <param name="options">Cancellation and retries.</param>
        public async Task<GetLeaderboardRecordsResult> ListLeaderboardRecordsAsync(
            Session session, string leaderboardId, IEnumerable<string>? ownerIds = null, long? expiry = null, int limit = 1,
            string? cursor = null, CallOptions options = default) =>
            (await client.Send(new GetLeaderboardRecordsRequest(
                session, leaderboardId, ownerIds, expiry, limit, cursor), options)).Result;

        /// <inheritdoc cref="ListLeaderboardRecordsAsync"/>
        /// <param name="userId">The player in the middle of the list.</param>
        public async Task<GetLeaderboardRecordsResult> ListLeaderboardRecordsAroundOwnerAsync(
            Session session, string leaderboardId, string userId, long? expiry = null, int limit = 1, string? cursor = null,
            CallOptions options = default) =>
            (await client.Send(new GetLeaderboardRecordsAroundOwnerRequest(
                session, leaderboardId, userId, expiry, limit, cursor), options)).Result;

        public async Task<LeaderboardRecord> WriteLeaderboardRecordAsync(
            Session session, string leaderboardId, long score, long subscore = 0, string? metadata = null,
            LeaderboardRecordUpdateType updateType = LeaderboardRecordUpdateType.NO_OVERRIDE, CallOptions options = default) =>
            (await client.Send(new WriteLeaderboardRecordRequest(
                session, leaderboardId, new LeaderboardRecordUpdate(updateType, metadata, score, subscore)), options)).Result;

        public async Task<GetNotificationsResult> ListNotificationsAsync(
            Session session, int limit, string? cacheableCursor = null, CallOptions options = default) =>
            (await client.Send(new GetNotificationsRequest(session, limit, cacheableCursor), options)).Result;

        public Task DeleteNotificationsAsync(Session session, IEnumerable<string> ids, CallOptions options = default) =>
            client.Send(new DeleteNotificationsRequest(session, ids), options);

        /// <param name="session">The reader.</param>
        /// <param name="collection">The collection to list.</param>
        /// <param name="userId">The owner.</param>
        /// <param name="limit">1 to 100.</param>
        /// <param name="cursor">From the previous page.</param>
        /// <param name="options">Cancellation and retries.</param>
        public async Task<StorageObjectCollection> ListUsersStorageObjectsAsync(
            Session session, string collection, string userId, int limit, string? cursor = null, CallOptions options = default) =>
            (await client.Send(new GetStorageCollectionRequest(session, collection, userId, limit, cursor), options)).Objects;
    }
}
