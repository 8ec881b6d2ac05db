using Skirmish.Backend.Services.Endpoints;

namespace Skirmish.Backend.Services;

/// <summary>
/// The calls that the game makes to its game server. <see cref="Send"/> sends every other request of
/// <see cref="Endpoints"/>.
/// </summary>
public sealed class GameServerClient(ServerInfo serverInfo, RetryConfiguration globalRetryConfiguration)
{
    public ServerInfo ServerInfo => serverInfo;
    public RetryConfiguration GlobalRetryConfiguration => globalRetryConfiguration;

    public Task<T> Send<T>(HttpRequestBase<T> request, CallOptions options = default) =>
        CorvaneServices.Instance.ExecuteRequestAsync(request, this, options);

    /// <param name="id">10 to 128 bytes. Whoever knows it can log in.</param>
    /// <param name="create">Whether to create an account if none has this id; otherwise the server answers 404.</param>
    /// <param name="options">Cancellation and retries.</param>
    public Task<Session> AuthenticateDeviceAsync(string id, bool create, CallOptions options = default) =>
        Authenticate(new DeviceAuthInfo(id), create, options);

    /// <inheritdoc cref="AuthenticateDeviceAsync"/>
    /// <param name="token">A one-time code from the platform.</param>
    public Task<Session> AuthenticateGoogleAsync(string token, bool create, CallOptions options = default) =>
        Authenticate(new GoogleAuthInfo(token), create, options);

    /// <summary>Fails with 409 if the device belongs to another account.</summary>
    public Task LinkDeviceAsync(Session session, string id, CallOptions options = default) =>
        Send(new LinkRequest(session, new DeviceAuthInfo(id)), options);

    /// <summary>Fails with 409 if the platform account belongs to another account.</summary>
    public Task LinkGoogleAsync(Session session, string token, CallOptions options = default) =>
        Send(new LinkRequest(session, new GoogleAuthInfo(token)), options);

    /// <summary>Fails with 403 if the device is not linked or is the last log-in of the account.</summary>
    public Task UnlinkDeviceAsync(Session session, string id, CallOptions options = default) =>
        Send(new UnlinkRequest(session, new DeviceAuthInfo(id)), options);

    /// <inheritdoc cref="UnlinkDeviceAsync"/>
    public Task UnlinkGoogleAsync(Session session, string token, CallOptions options = default) =>
        Send(new UnlinkRequest(session, new GoogleAuthInfo(token)), options);

    /// <summary>Replaces the tokens of the session.</summary>
    public async Task SessionRefreshAsync(
        Session session, Dictionary<string, string>? vars = null, CallOptions options = default)
    {
        var reply = await Send(new RefreshSessionRequest(AuthenticationType.Device, session.RefreshToken, vars), options);
        session.Refresh(reply.Token, reply.RefreshToken);
    }

    /// <summary>Fails with 400, and deletes nothing, if one of the objects does not exist.</summary>
    public Task<EmptyReply> DeleteStorageObjectsAsync(
        Session session, IReadOnlyList<StorageObjectIdentifier> ids, CallOptions options = default) =>
        Send(new DeleteStorageObjectsRequest(session, ids), options);

    public async Task<List<StorageObject>> ReadStorageObjectsAsync(
        Session session, IReadOnlyList<StorageObjectIdentifier> ids, CallOptions options = default) =>
        (await Send(new GetStorageObjectsRequest(session, ids), options)).Objects;

    public Task<StorageObjectUpdateAcknowledgements> WriteStorageObjectsAsync(
        Session session, IReadOnlyList<StorageObjectUpdate> objects, CallOptions options = default) =>
        Send(new WriteStorageObjectsRequest(session, objects, CorvaneServices.Instance), options);

    public Task DeleteAccountAsync(Session session, CallOptions options = default) =>
        Send(new DeleteCurrentAccountRequest(session), options);

    public Task<Account> GetAccountAsync(Session session, CallOptions options = default) =>
        Send(new GetCurrentAccountRequest(session), options);

    public async Task<List<User>> GetUsersAsync(Session session, IEnumerable<string> ids, CallOptions options = default) =>
        (await Send(new GetUsersRequest(session, ids), options)).Users;

    /// <summary>Refreshes the session if its user name changes, because the tokens contain the name.</summary>
    public async Task UpdateAccountAsync(Session session, string? username, string? langTag, CallOptions options = default)
    {
        await Send(new UpdateCurrentAccountRequest(session, null, null, langTag, null, null, username), options);
        if (username != null && username != session.Username) await SessionRefreshAsync(session, options: options);
    }

    private async Task<Session> Authenticate(AuthInfo authInfo, bool create, CallOptions options)
    {
        var reply = await Send(new AuthenticateRequest(authInfo, Username: null, create), options);
        return new Session(reply.Token, reply.RefreshToken, reply.Created);
    }
}
