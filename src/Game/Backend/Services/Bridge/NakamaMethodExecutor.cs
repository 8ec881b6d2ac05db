using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Endpoints;
using Vars = System.Collections.Generic.Dictionary<string, string>;

namespace Skirmish.Backend.Services.Bridge;

/// <summary>Sends the calls of the game-server client as requests of <see cref="CorvaneServices"/>.</summary>
public sealed partial class NakamaMethodExecutor : ICrvMethodExecutor
{
    public static NakamaMethodExecutor Instance { get; } = new();

    public Task<NakamaApiSession?> AuthenticateDeviceAsync(
        GameServerClient client, string id, string? username, bool create, Vars? vars, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        AuthenticateAsync(client, new DeviceAuthInfo(id, vars), username, create, null, retryConfiguration, canceller);

    public Task<NakamaApiSession?> AuthenticateGoogleAsync(
        GameServerClient client, string token, string? username, bool create, Vars? vars, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        AuthenticateAsync(client, new GoogleAuthInfo(token, vars), username, create, null, retryConfiguration, canceller);

    public Task LinkDeviceAsync(
        GameServerClient client, NakamaSession session, string id, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        LinkAsync(client, session, new DeviceAuthInfo(id), null, retryConfiguration, canceller);

    public Task LinkGoogleAsync(
        GameServerClient client, NakamaSession session, string token, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        LinkAsync(client, session, new GoogleAuthInfo(token), null, retryConfiguration, canceller);

    public Task UnlinkDeviceAsync(
        GameServerClient client, NakamaSession session, string id, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        UnlinkAsync(client, session, new DeviceAuthInfo(id), retryConfiguration, canceller);

    public Task UnlinkGoogleAsync(
        GameServerClient client, NakamaSession session, string token, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        UnlinkAsync(client, session, new GoogleAuthInfo(token), retryConfiguration, canceller);

    public async Task<NakamaApiSession?> SessionRefreshAsync(
        GameServerClient client, NakamaSession session, Vars? vars, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        (await client.Send(session, new RefreshSessionRequest(session.RefreshToken, vars),
            retryConfiguration, canceller)).Session.ToNakamaApiSession();

    public async Task DeleteStorageObjectsAsync(
        GameServerClient client, NakamaSession session, IReadOnlyList<NakamaStorageDeleteId> ids,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        await client.Send(session, new DeleteStorageObjectsRequest(session.ToCrvSession(),
            [.. ids.Select(id => id.ToCrvStorageObjectIdentifier())]), retryConfiguration, canceller);

    public async Task<NakamaStorageObjects?> ReadStorageObjectsAsync(
        GameServerClient client, NakamaSession session, IReadOnlyList<NakamaStorageReadId> ids,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        (await client.Send(session, new GetStorageObjectsRequest(
            session.ToCrvSession(), [.. ids.Select(id => id.ToCrvStorageObjectIdentifier())]), retryConfiguration, canceller))
        .Objects.ToNakamaStorageObjects();

    public async Task<NakamaStorageObjectAcks?> WriteStorageObjectsAsync(
        GameServerClient client, NakamaSession session, IReadOnlyList<NakamaStorageWrite> objects,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        (await client.Send(session, new WriteStorageObjectsRequest(
            session.ToCrvSession(), [.. objects.Select(write => write.ToCrvStorageObjectUpdate())]),
            retryConfiguration, canceller))
        .Acknowledgments.ToNakamaStorageObjectAcks();

    public async Task DeleteAccountAsync(
        GameServerClient client, NakamaSession session, RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        await client.Send(session, new DeleteCurrentAccountRequest(session.ToCrvSession()), retryConfiguration, canceller);

    public async Task<NakamaAccount?> GetAccountAsync(
        GameServerClient client, NakamaSession session, RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        (await client.Send(session, new GetCurrentAccountRequest(session.ToCrvSession()), retryConfiguration,
            canceller)).Account.ToNakamaAccount();

    public async Task<NakamaUsers?> GetUsersAsync(
        GameServerClient client, NakamaSession session, IEnumerable<string>? ids, IEnumerable<string>? usernames,
        IEnumerable<string>? facebookIds, RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        (await client.Send(session, new GetUsersRequest(session.ToCrvSession(), ids, usernames, facebookIds), retryConfiguration,
            canceller)).Users.ToNakamaUsers();

    public async Task UpdateAccountAsync(
        GameServerClient client, NakamaSession session, string? username, string? displayName, string? avatarUrl,
        string? langTag, string? location, string? timezone, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        await client.Send(session, new UpdateCurrentAccountRequest(session.ToCrvSession(), avatarUrl, displayName, langTag,
            location, timezone, username), retryConfiguration, canceller);

    private static async Task<NakamaApiSession?> AuthenticateAsync(
        GameServerClient client, IAuthInfo authInfo, string? username, bool create, bool? sync,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        (await client.Send(null, new AuthenticateRequest(authInfo, username, create, sync), retryConfiguration,
            canceller)).Session.ToNakamaApiSession();

    private static async Task LinkAsync(
        GameServerClient client, NakamaSession session, IAuthInfo authInfo, bool? sync, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        await client.Send(session, new LinkRequest(session.ToCrvSession(), authInfo, sync), retryConfiguration, canceller);

    private static async Task UnlinkAsync(
        GameServerClient client, NakamaSession session, IAuthInfo authInfo, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        await client.Send(session, new UnlinkRequest(session.ToCrvSession(), authInfo), retryConfiguration, canceller);
}
