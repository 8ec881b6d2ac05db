using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Logging;
using Vars = System.Collections.Generic.Dictionary<string, string>;

namespace Skirmish.Backend.Nakama;

/// <summary>
/// The calls that the game makes to its game server. <see cref="CrvInject.MethodExecutor"/> sends them. The server's other calls
/// are extension methods.
/// </summary>
/// <param name="scheme">http or https.</param>
/// <param name="host">The server's name.</param>
/// <param name="port">The server's port.</param>
/// <param name="serverKey">Authorizes requests that no player is logged in for.</param>
/// <param name="globalRetryConfiguration">For calls without a configuration of their own.</param>
/// <param name="adapter">Sends the messages; by default the HTTP client of <see cref="CorvaneServices"/>.</param>
public sealed class GameServerClient(
    string scheme, string host, int port, string serverKey, RetryConfiguration? globalRetryConfiguration = null,
    IHttpAdapter? adapter = null)
{
    public string Scheme => scheme;
    public string Host => host;
    public int Port => port;
    public string ServerKey => serverKey;

    /// <summary>Null for the HTTP client of <see cref="CorvaneServices"/>.</summary>
    public IHttpAdapter? Adapter => adapter;

    public IClientLogger? Logger
    {
        get => AdapterInUse.Logger;
        set => AdapterInUse.Logger = value;
    }

    private IHttpAdapter AdapterInUse => adapter ?? NakamaWebRequestAdapter.Instance;

    private static ICrvMethodExecutor Executor =>
        CrvInject.MethodExecutor ?? throw new NullReferenceException("CorvaneServices are not initialized!");

    /// <param name="id">10 to 128 bytes. Whoever knows it can log in.</param>
    /// <param name="create">Whether to create an account if none has this id; otherwise the server answers 404.</param>
    /// <param name="username">The name of a new account; by default the server chooses one.</param>
    /// <param name="vars">Variables that the access token contains.</param>
    /// <param name="retryConfiguration">Replaces the client's.</param>
    /// <param name="canceller">Cancels the request.</param>
    public async Task<NakamaSession> AuthenticateDeviceAsync(
        string id, bool create, string? username = null, Vars? vars = null, RetryConfiguration? retryConfiguration = null,
        CancellationToken canceller = default) =>
        CreateSession(await Executor.AuthenticateDeviceAsync(
            this, id, username, create, vars, OrGlobal(retryConfiguration), canceller));

    /// <inheritdoc cref="AuthenticateDeviceAsync"/>
    /// <param name="token">A one-time code from the platform.</param>
    public async Task<NakamaSession> AuthenticateGoogleAsync(
        string token, bool create, string? username = null, Vars? vars = null, RetryConfiguration? retryConfiguration = null,
        CancellationToken canceller = default) =>
        CreateSession(await Executor.AuthenticateGoogleAsync(
            this, token, username, create, vars, OrGlobal(retryConfiguration), canceller));

    /// <summary>Adds a log-in to the account. Fails with 409 if it belongs to another account.</summary>
    public async Task LinkDeviceAsync(
        NakamaSession session, string id, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
        await Executor.LinkDeviceAsync(this, session, id, OrGlobal(retryConfiguration), canceller);

    /// <inheritdoc cref="LinkDeviceAsync"/>
    public async Task LinkGoogleAsync(
        NakamaSession session, string token, RetryConfiguration? retryConfiguration = null,
        CancellationToken canceller = default) =>
        await Executor.LinkGoogleAsync(this, session, token, OrGlobal(retryConfiguration), canceller);

    /// <summary>Fails with 403 if the log-in is not linked or is the last one of the account.</summary>
    public async Task UnlinkDeviceAsync(
        NakamaSession session, string id, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
        await Executor.UnlinkDeviceAsync(this, session, id, OrGlobal(retryConfiguration), canceller);

    /// <inheritdoc cref="UnlinkDeviceAsync"/>
    public async Task UnlinkGoogleAsync(
        NakamaSession session, string token, RetryConfiguration? retryConfiguration = null,
        CancellationToken canceller = default) =>
        await Executor.UnlinkGoogleAsync(this, session, token, OrGlobal(retryConfiguration), canceller);

    /// <summary>Replaces the tokens of the session and returns it.</summary>
    public async Task<NakamaSession> SessionRefreshAsync(
        NakamaSession session, Vars? vars = null, RetryConfiguration? retryConfiguration = null,
        CancellationToken canceller = default)
    {
        var reply = await Executor.SessionRefreshAsync(this, session, vars, OrGlobal(retryConfiguration), canceller)
            ?? throw IsNull<NakamaApiSession>();
        session.Refresh(reply.Token, reply.RefreshToken);
        return session;
    }

    /// <summary>Fails with 400, and deletes nothing, if one of the objects does not exist.</summary>
    public async Task DeleteStorageObjectsAsync(
        NakamaSession session, IEnumerable<NakamaStorageObjectId>? ids, RetryConfiguration? retryConfiguration = null,
        CancellationToken canceller = default) =>
        await Executor.DeleteStorageObjectsAsync(
            this, session, [.. (ids ?? []).Select(id => new NakamaStorageDeleteId(id.Collection, id.Key, id.Version))],
            OrGlobal(retryConfiguration), canceller);

    /// <summary>Objects that do not exist are missing in the result.</summary>
    public async Task<NakamaStorageObjects?> ReadStorageObjectsAsync(
        NakamaSession session, IEnumerable<NakamaStorageReadId>? ids, RetryConfiguration? retryConfiguration = null,
        CancellationToken canceller = default) =>
        await Executor.ReadStorageObjectsAsync(this, session, Copy(ids ?? []), OrGlobal(retryConfiguration), canceller);

    /// <summary>Writes all objects or none.</summary>
    public async Task<NakamaStorageObjectAcks?> WriteStorageObjectsAsync(
        NakamaSession session, IEnumerable<NakamaStorageWrite> objects, RetryConfiguration? retryConfiguration = null,
        CancellationToken canceller = default) =>
        await Executor.WriteStorageObjectsAsync(this, session, Copy(objects), OrGlobal(retryConfiguration), canceller);

    public async Task DeleteAccountAsync(
        NakamaSession session, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
        await Executor.DeleteAccountAsync(this, session, OrGlobal(retryConfiguration), canceller);

    public async Task<NakamaAccount?> GetAccountAsync(
        NakamaSession session, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
        await Executor.GetAccountAsync(this, session, OrGlobal(retryConfiguration), canceller);

    public async Task<NakamaUsers?> GetUsersAsync(
        NakamaSession session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null,
        IEnumerable<string>? facebookIds = null, RetryConfiguration? retryConfiguration = null,
        CancellationToken canceller = default) =>
        await Executor.GetUsersAsync(
            this, session, ids, usernames, facebookIds, OrGlobal(retryConfiguration), canceller);

    /// <summary>
    /// Null values stay as they are. Refreshes the session unless it has this user name, because the tokens contain the name.
    /// </summary>
    public async Task UpdateAccountAsync(
        NakamaSession session, string? username, string? displayName = null, string? avatarUrl = null, string? langTag = null,
        string? location = null, string? timezone = null, RetryConfiguration? retryConfiguration = null,
        CancellationToken canceller = default)
    {
        await Executor.UpdateAccountAsync(
            this, session, username, displayName, avatarUrl, langTag, location, timezone,
            OrGlobal(retryConfiguration), canceller);
        if (username != session.Username) await SessionRefreshAsync(session, null, retryConfiguration, canceller);
    }

    internal static NakamaSession CreateSession(NakamaApiSession? session) =>
        session == null ? throw IsNull<NakamaApiSession>() : new(session.Token, session.RefreshToken, session.Created);

    /// <exception cref="NullReferenceException">The sequence or one of its elements is null.</exception>
    private static T[] Copy<T>(IEnumerable<T>? items) where T : class =>
        [.. (items ?? throw IsNull<T>()).Select(item => item ?? throw IsNull<T>())];

    private static NullReferenceException IsNull<T>() => new($"{typeof(T).Name} is null.");

    // The calls of this class are idempotent, unlike a trade or a gift.
    private RetryConfiguration? OrGlobal(RetryConfiguration? retryConfiguration) =>
        retryConfiguration ?? globalRetryConfiguration;
}
