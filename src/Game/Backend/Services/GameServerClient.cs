using Skirmish.Backend.Services.Endpoints;
using Skirmish.Backend.Services.Logging;

namespace Skirmish.Backend.Services;

/// <summary>
/// The calls that the game makes to its game server. The extension methods in <see cref="Endpoints"/> are the server's other
/// calls.
/// </summary>
/// <param name="serverInfo">The server.</param>
/// <param name="globalRetryConfiguration">How the calls of this class are repeated.</param>
/// <param name="adapter">Sends the messages; by default the engine's web requests.</param>
public sealed class GameServerClient(
    ServerInfo serverInfo, RetryConfiguration globalRetryConfiguration, IHttpAdapter? adapter = null)
{
    private readonly IHttpAdapter adapter = adapter ?? NakamaWebRequestAdapter.Instance;

    public ServerInfo ServerInfo => serverInfo;

    public IClientLogger? Logger
    {
        get => adapter.Logger;
        set => adapter.Logger = value;
    }

    public Task<T> Send<T>(HttpRequestBase<T> request, CallOptions options = default) where T : HttpResponseBase, new()
    {
        SetNakamaCommonParameters(request, options.Retry);
        return CorvaneServices.Instance.ExecuteRequestAsync(request, options.Canceller);
    }

    /// <param name="id">10 to 128 bytes. Whoever knows it can log in.</param>
    /// <param name="create">Whether to create an account if none has this id; otherwise the server answers 404.</param>
    /// <param name="username">The name of a new account; by default the server chooses one.</param>
    /// <param name="vars">Variables that the access token contains.</param>
    /// <param name="options">Cancellation and retries.</param>
    public Task<Session> AuthenticateDeviceAsync(
        string id, bool create, string? username = null, Dictionary<string, string>? vars = null,
        CallOptions options = default) =>
        AuthenticateAsync(new DeviceAuthInfo(id, vars), create, username, options: options);

    /// <inheritdoc cref="AuthenticateDeviceAsync"/>
    /// <param name="token">A one-time code from the platform.</param>
    public Task<Session> AuthenticateGoogleAsync(
        string token, bool create, string? username = null, Dictionary<string, string>? vars = null,
        CallOptions options = default) =>
        AuthenticateAsync(new GoogleAuthInfo(token, vars), create, username, options: options);

    /// <param name="authInfo">The kind of log-in and its secret.</param>
    /// <param name="create">Whether to create an account if none has this log-in; otherwise the server answers 404.</param>
    /// <param name="username">The name of a new account; by default the server chooses one.</param>
    /// <param name="sync">Whether to import the player's friends from the platform.</param>
    /// <param name="options">Cancellation and retries.</param>
    public async Task<Session> AuthenticateAsync(
        AuthInfo authInfo, bool create, string? username = null, bool? sync = null, CallOptions options = default)
    {
        var reply = await SendRepeatedly(new AuthenticateRequest(authInfo, create, username, sync), options);
        return new Session(reply.Session.Token, reply.Session.RefreshToken, reply.Session.Created);
    }

    /// <inheritdoc cref="LinkAsync"/>
    public Task LinkDeviceAsync(Session session, string id, CallOptions options = default) =>
        LinkAsync(session, new DeviceAuthInfo(id), options: options);

    /// <inheritdoc cref="LinkAsync"/>
    public Task LinkGoogleAsync(Session session, string token, CallOptions options = default) =>
        LinkAsync(session, new GoogleAuthInfo(token), options: options);

    /// <summary>Adds a log-in to the account. Fails with 409 if it belongs to another account.</summary>
    public Task LinkAsync(Session session, AuthInfo authInfo, bool? sync = null, CallOptions options = default) =>
        SendRepeatedly(new LinkRequest(session, authInfo, sync), options);

    /// <inheritdoc cref="UnlinkAsync"/>
    public Task UnlinkDeviceAsync(Session session, string id, CallOptions options = default) =>
        UnlinkAsync(session, new DeviceAuthInfo(id), options);

    /// <inheritdoc cref="UnlinkAsync"/>
    public Task UnlinkGoogleAsync(Session session, string token, CallOptions options = default) =>
        UnlinkAsync(session, new GoogleAuthInfo(token), options);

    /// <summary>Fails with 403 if the log-in is not linked or is the last one of the account.</summary>
    public Task UnlinkAsync(Session session, AuthInfo authInfo, CallOptions options = default) =>
        SendRepeatedly(new UnlinkRequest(session, authInfo), options);

    /// <summary>Replaces the tokens of the session.</summary>
    public async Task SessionRefreshAsync(
        Session session, Dictionary<string, string>? vars = null, CallOptions options = default)
    {
        var reply = await SendRepeatedly(
            new RefreshSessionRequest(AuthenticationType.Device, session.RefreshToken, vars), options);
        session.Refresh(reply.Session.Token, reply.Session.RefreshToken);
    }

    /// <summary>Fails with 400, and deletes nothing, if one of the objects does not exist.</summary>
    public Task<HttpResponseBase> DeleteStorageObjectsAsync(
        Session session, IReadOnlyList<StorageObjectIdentifier> ids, CallOptions options = default) =>
        SendRepeatedly(new DeleteStorageObjectsRequest(session, ids), options);

    public async Task<List<StorageObject>> ReadStorageObjectsAsync(
        Session session, IReadOnlyList<StorageObjectIdentifier> ids, CallOptions options = default) =>
        (await SendRepeatedly(new GetStorageObjectsRequest(session, ids), options)).Objects.Objects;

    public async Task<StorageObjectUpdateAcknowledgements> WriteStorageObjectsAsync(
        Session session, IReadOnlyList<StorageObjectUpdate> objects, CallOptions options = default) =>
        (await SendRepeatedly(
            new WriteStorageObjectsRequest(session, objects, CorvaneAppInfo.Instance), options)).Acknowledgments;

    public Task DeleteAccountAsync(Session session, CallOptions options = default) =>
        SendRepeatedly(new DeleteCurrentAccountRequest(session), options);

    public async Task<Account> GetAccountAsync(Session session, CallOptions options = default) =>
        (await SendRepeatedly(new GetCurrentAccountRequest(session), options)).Account;

    public async Task<List<User>> GetUsersAsync(
        Session session, IEnumerable<string>? ids, IEnumerable<string>? usernames = null,
        IEnumerable<string>? facebookIds = null, CallOptions options = default) =>
        (await SendRepeatedly(new GetUsersRequest(session, ids, usernames, facebookIds), options)).Users.Users;

    /// <summary>
    /// Null values stay as they are. Refreshes the session if its user name changes, because the tokens contain the name.
    /// </summary>
    public async Task UpdateAccountAsync(
        Session session, string? username, string? displayName = null, string? avatarUrl = null, string? langTag = null,
        string? location = null, string? timezone = null, CallOptions options = default)
    {
        await SendRepeatedly(
            new UpdateCurrentAccountRequest(session, avatarUrl, displayName, langTag, location, timezone, username), options);
        if (username != null && username != session.Username) await SessionRefreshAsync(session, options: options);
    }

    private void SetNakamaCommonParameters<T>(HttpRequestBase<T> request, RetryConfiguration? retryConfiguration)
        where T : HttpResponseBase, new()
    {
        request.ServerInfo = serverInfo;
        request.HttpAdapter = adapter;
        request.RetrySettings = retryConfiguration == null ? null : new NakamaRetrySettings(retryConfiguration);
        request.SessionRefreshProvider = new NakamaSessionRefreshProvider(this);
    }

    // A repeated trade or gift could be carried out twice, so other requests are repeated only if their caller says so.
    private Task<T> SendRepeatedly<T>(HttpRequestBase<T> request, CallOptions options) where T : HttpResponseBase, new() =>
        Send(request, options with { Retry = options.Retry ?? globalRetryConfiguration });
}
