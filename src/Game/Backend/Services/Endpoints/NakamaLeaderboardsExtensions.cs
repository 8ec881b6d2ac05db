namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaLeaderboardsExtensions
{
    extension(GameServerClient client)
    {
        public async Task<List<Leaderboard>> ListLeaderboardsAsync(Session session, CallOptions options = default) =>
            (await client.Send(new GetLeaderboardsRequest(session), options)).Leaderboards;

        public Task JoinLeaderboardAsync(Session session, string name, CallOptions options = default) =>
            client.Send(new JoinLeaderboardRequest(session, name), options);

        /// <param name="session">The reader.</param>
        /// <param name="leaderboardId">The leaderboard.</param>
        /// <param name="ownerIds">Players whose records are also returned, whatever their rank.</param>
        /// <param name="expiry">Unix seconds; selects a finished period.</param>
        /// <param name="limit">1 to 100.</param>
        /// <param name="cursor">From the previous page.</param>
        /// <param name="options">Cancellation and retries.</param>
        public Task<GetLeaderboardRecordsResult> ListLeaderboardRecordsAsync(
            Session session, string leaderboardId, IEnumerable<string>? ownerIds = null, long? expiry = null, int limit = 1,
            string? cursor = null, CallOptions options = default) =>
            client.Send(new GetLeaderboardRecordsRequest(session, leaderboardId, ownerIds, expiry, limit, cursor), options);

        /// <inheritdoc cref="ListLeaderboardRecordsAsync"/>
        /// <param name="userId">The player in the middle of the list.</param>
        public Task<GetLeaderboardRecordsResult> ListLeaderboardRecordsAroundOwnerAsync(
            Session session, string leaderboardId, string userId, long? expiry = null, int limit = 1, string? cursor = null,
            CallOptions options = default) => client.Send(
                new GetLeaderboardRecordsAroundOwnerRequest(session, leaderboardId, userId, expiry, limit, cursor), options);

        public Task<LeaderboardRecord> WriteLeaderboardRecordAsync(
            Session session, string leaderboardId, long score, long subscore = 0, string? metadata = null,
            LeaderboardRecordUpdateType updateType = LeaderboardRecordUpdateType.NO_OVERRIDE, CallOptions options = default) =>
            client.Send(
                new WriteLeaderboardRecordRequest(session, leaderboardId, updateType, metadata, score, subscore), options);
    }
}
