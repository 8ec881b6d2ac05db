using System.Globalization;
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Endpoints;

namespace Skirmish.Backend.Services.Bridge;

// Calls of the game server's API that the client does not have.
public sealed partial class NakamaMethodExecutor
{
    /// <summary>Revokes all tokens of the session.</summary>
    public async Task SessionLogoutAsync(
        GameServerClient client, string authToken, string refreshToken, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        await client.Send(null, new LogoutRequest(authToken, refreshToken), retryConfiguration, canceller);

    public async Task DeleteGroupAsync(
        GameServerClient client, NakamaSession session, string groupId, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        await client.Send(session, new DeleteGroupRequest(session.ToCrvSession(), groupId), retryConfiguration, canceller);

    public async Task JoinGroupAsync(
        GameServerClient client, NakamaSession session, string groupId, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        await client.Send(session, new JoinGroupRequest(session.ToCrvSession(), groupId), retryConfiguration, canceller);

    public async Task LeaveGroupAsync(
        GameServerClient client, NakamaSession session, string groupId, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        await client.Send(session, new LeaveGroupRequest(session.ToCrvSession(), groupId), retryConfiguration, canceller);

    public async Task AddGroupUsersAsync(
        GameServerClient client, NakamaSession session, string groupId, IEnumerable<string> ids,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        await client.Send(session, new AddGroupUsersRequest(session.ToCrvSession(), groupId, ids.ToList()), retryConfiguration,
            canceller);

    public async Task BanGroupUsersAsync(
        GameServerClient client, NakamaSession session, string groupId, IEnumerable<string> ids,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        await client.Send(session, new BanGroupUsersRequest(session.ToCrvSession(), groupId, ids.ToList()), retryConfiguration,
            canceller);

    /// <param name="client">Knows the server.</param>
    /// <param name="session">The reader.</param>
    /// <param name="leaderboardId">The leaderboard.</param>
    /// <param name="ownerIds">Players whose records are also returned, whatever their rank.</param>
    /// <param name="expiry">Unix seconds; selects a finished period.</param>
    /// <param name="limit">1 to 100.</param>
    /// <param name="cursor">From the previous page.</param>
    /// <param name="retryConfiguration">Null disables retries.</param>
    /// <param name="canceller">Cancels the request.</param>
    public async Task<NakamaLeaderboardRecordList?> ListLeaderboardRecordsAsync(
        GameServerClient client, NakamaSession session, string leaderboardId, IEnumerable<string> ownerIds, long? expiry,
        int limit, string? cursor, RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        (await client.Send(session, new GetLeaderboardRecordsRequest(session.ToCrvSession(), leaderboardId, ownerIds.ToList(),
            limit, GetText(expiry), cursor), retryConfiguration, canceller)).Result.ToNakamaLeaderboardRecordList();

    /// <inheritdoc cref="ListLeaderboardRecordsAsync"/>
    /// <param name="userId">The player in the middle of the list.</param>
    public async Task<NakamaLeaderboardRecordList?> ListLeaderboardRecordsAroundOwnerAsync(
        GameServerClient client, NakamaSession session, string leaderboardId, string userId, long? expiry, int limit,
        string? cursor, RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        (await client.Send(session, new GetLeaderboardRecordsAroundOwnerRequest(session.ToCrvSession(), leaderboardId, userId,
            limit, GetText(expiry), cursor), retryConfiguration, canceller)).Result.ToNakamaLeaderboardRecordList();

    public async Task<NakamaLeaderboardRecord?> WriteLeaderboardRecordAsync(
        GameServerClient client, NakamaSession session, string leaderboardId, long score, long subScore, string? metadata,
        NakamaScoreOperator apiOperator, RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        (await client.Send(session, new WriteLeaderboardRecordRequest(session.ToCrvSession(), leaderboardId, metadata,
            (LeaderboardRecordUpdateType)apiOperator, score, subScore), retryConfiguration, canceller)).Result
        .ToNakamaLeaderboardRecord();

    public async Task<NakamaNotificationList?> ListNotificationsAsync(
        GameServerClient client, NakamaSession session, int limit, string? cacheableCursor,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        (await client.Send(session, new GetNotificationsRequest(session.ToCrvSession(), limit, cacheableCursor),
            retryConfiguration, canceller)).Result.ToNakamaNotificationList();

    public async Task DeleteNotificationsAsync(
        GameServerClient client, NakamaSession session, IEnumerable<string> ids, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        await client.Send(session, new DeleteNotificationsRequest(session.ToCrvSession(), ids.ToList()), retryConfiguration,
            canceller);

    /// <param name="client">Knows the server.</param>
    /// <param name="session">The reader.</param>
    /// <param name="collection">The collection to list.</param>
    /// <param name="userId">The owner.</param>
    /// <param name="limit">1 to 100.</param>
    /// <param name="cursor">From the previous page.</param>
    /// <param name="retryConfiguration">Null disables retries.</param>
    /// <param name="canceller">Cancels the request.</param>
    public async Task<NakamaStorageObjectList?> ListUsersStorageObjectsAsync(
        GameServerClient client, NakamaSession session, string collection, string userId, int limit, string? cursor,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        (await client.Send(session, new GetStorageCollectionRequest(session.ToCrvSession(), collection, userId, limit, cursor),
            retryConfiguration, canceller)).Objects.ToNakamaStorageObjectList();

    private static string? GetText(long? expiry) => expiry?.ToString(CultureInfo.InvariantCulture);
}
