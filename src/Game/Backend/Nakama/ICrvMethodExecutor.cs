/*
 * Carries out the calls of GameServerClient, which fetches the executor from
 * CrvInject.MethodExecutor at each call and throws if none is set. The client passes itself, so an
 * implementation can take the address, key and adapter from it. The retry configuration is already
 * resolved: it is the call's own, else the client's, else null. Log-in and refresh return bare
 * tokens that the client unpacks; other results reach the caller unchanged, null included.
 */
using Vars = System.Collections.Generic.Dictionary<string, string>;

namespace Skirmish.Backend.Nakama;

/// <summary>Sends the calls of the client. Without a retry configuration, a failed request is not repeated.</summary>
public interface ICrvMethodExecutor
{
    /// <summary>
    /// The user name comes before the create flag, the reverse of the client's method. A null reply
    /// makes the client throw a NullReferenceException.
    /// </summary>
    Task<NakamaApiSession?> AuthenticateDeviceAsync(
        GameServerClient client, string id, string? username, bool create, Vars? vars, RetryConfiguration? retryConfiguration,
        CancellationToken canceller);

    Task<NakamaApiSession?> AuthenticateGoogleAsync(
        GameServerClient client, string token, string? username, bool create, Vars? vars, RetryConfiguration? retryConfiguration,
        CancellationToken canceller);

    Task LinkDeviceAsync(
        GameServerClient client, NakamaSession session, string id, RetryConfiguration? retryConfiguration,
        CancellationToken canceller);

    Task LinkGoogleAsync(
        GameServerClient client, NakamaSession session, string token, RetryConfiguration? retryConfiguration,
        CancellationToken canceller);

    Task UnlinkDeviceAsync(
        GameServerClient client, NakamaSession session, string id, RetryConfiguration? retryConfiguration,
        CancellationToken canceller);

    Task UnlinkGoogleAsync(
        GameServerClient client, NakamaSession session, string token, RetryConfiguration? retryConfiguration,
        CancellationToken canceller);

    /// <summary>
    /// Only returns the new tokens; the client then puts them into the session with Refresh.
    /// </summary>
    Task<NakamaApiSession?> SessionRefreshAsync(
        GameServerClient client, NakamaSession session, Vars? vars, RetryConfiguration? retryConfiguration,
        CancellationToken canceller);

    /// <summary>
    /// The client has turned a null sequence into an empty list and left out the user ids.
    /// </summary>
    Task DeleteStorageObjectsAsync(
        GameServerClient client, NakamaSession session, IReadOnlyList<NakamaStorageDeleteId> ids,
        RetryConfiguration? retryConfiguration, CancellationToken canceller);

    Task<NakamaStorageObjects?> ReadStorageObjectsAsync(
        GameServerClient client, NakamaSession session, IReadOnlyList<NakamaStorageReadId> ids,
        RetryConfiguration? retryConfiguration, CancellationToken canceller);

    /// <summary>
    /// A null sequence or element has already failed in the client, before this call.
    /// </summary>
    Task<NakamaStorageObjectAcks?> WriteStorageObjectsAsync(
        GameServerClient client, NakamaSession session, IReadOnlyList<NakamaStorageWrite> objects,
        RetryConfiguration? retryConfiguration, CancellationToken canceller);

    Task DeleteAccountAsync(
        GameServerClient client, NakamaSession session, RetryConfiguration? retryConfiguration, CancellationToken canceller);

    Task<NakamaAccount?> GetAccountAsync(
        GameServerClient client, NakamaSession session, RetryConfiguration? retryConfiguration, CancellationToken canceller);

    /// <summary>
    /// Unlike the storage calls, this one gets the caller's sequences uncopied, and each may be
    /// null.
    /// </summary>
    Task<NakamaUsers?> GetUsersAsync(
        GameServerClient client, NakamaSession session, IEnumerable<string>? ids, IEnumerable<string>? usernames,
        IEnumerable<string>? facebookIds, RetryConfiguration? retryConfiguration, CancellationToken canceller);

    /// <summary>
    /// Afterwards the client refreshes the session if the user name differs from the session's, so
    /// also if it is null.
    /// </summary>
    Task UpdateAccountAsync(
        GameServerClient client, NakamaSession session, string? username, string? displayName, string? avatarUrl,
        string? langTag, string? location, string? timezone, RetryConfiguration? retryConfiguration,
        CancellationToken canceller);
}
