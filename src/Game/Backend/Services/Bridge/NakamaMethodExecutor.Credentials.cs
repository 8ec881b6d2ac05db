using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Endpoints;
using Vars = System.Collections.Generic.Dictionary<string, string>;

namespace Skirmish.Backend.Services.Bridge;

// The kinds of log-in that have no method in the client itself.
public sealed partial class NakamaMethodExecutor
{
    public Task<NakamaApiSession?> AuthenticateAppleAsync(
        GameServerClient client, string token, string? username, bool create, Vars? vars, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        AuthenticateAsync(client, new AppleAuthInfo(token, vars), username, create, null, retryConfiguration, canceller);

    public Task<NakamaApiSession?> AuthenticateCustomAsync(
        GameServerClient client, string id, string? username, bool create, Vars? vars, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        AuthenticateAsync(client, new CustomAuthInfo(id, vars), username, create, null, retryConfiguration, canceller);

    public Task<NakamaApiSession?> AuthenticateEmailAsync(
        GameServerClient client, string email, string password, string? username, bool create, Vars? vars,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        AuthenticateAsync(client, new EmailAuthInfo(email, password, vars), username, create, null, retryConfiguration,
        canceller);

    /// <param name="import">Whether to import the player's friends.</param>
    public Task<NakamaApiSession?> AuthenticateFacebookAsync(
        GameServerClient client, string token, string? username, bool create, bool import, Vars? vars,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        AuthenticateAsync(client, new FacebookAuthInfo(token, vars), username, create, import, retryConfiguration, canceller);

    public Task<NakamaApiSession?> AuthenticateGameCenterAsync(
        GameServerClient client, string bundleId, string playerId, string publicKeyUrl, string salt, string signature,
        string timestamp, string? username, bool create, Vars? vars, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        AuthenticateAsync(client, new GameCenterAuthInfo(bundleId, playerId, publicKeyUrl, salt, signature, timestamp, vars),
        username, create, null, retryConfiguration, canceller);

    /// <param name="import">Whether to import the player's friends.</param>
    public Task<NakamaApiSession?> AuthenticateSteamAsync(
        GameServerClient client, string token, string? username, bool create, bool import, Vars? vars,
        RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        AuthenticateAsync(client, new SteamAuthInfo(token, vars), username, create, import, retryConfiguration, canceller);

    public Task LinkAppleAsync(
        GameServerClient client, NakamaSession session, string token, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        LinkAsync(client, session, new AppleAuthInfo(token), null, retryConfiguration, canceller);

    public Task LinkCustomAsync(
        GameServerClient client, NakamaSession session, string id, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        LinkAsync(client, session, new CustomAuthInfo(id), null, retryConfiguration, canceller);

    public Task LinkEmailAsync(
        GameServerClient client, NakamaSession session, string email, string password, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        LinkAsync(client, session, new EmailAuthInfo(email, password), null, retryConfiguration, canceller);

    /// <param name="import">Whether to import the player's friends; null leaves it to the server.</param>
    public Task LinkFacebookAsync(
        GameServerClient client, NakamaSession session, string token, bool? import, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        LinkAsync(client, session, new FacebookAuthInfo(token), import, retryConfiguration, canceller);

    public Task LinkGameCenterAsync(
        GameServerClient client, NakamaSession session, string bundleId, string playerId, string publicKeyUrl, string salt,
        string signature, string timestamp, RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        LinkAsync(client, session, new GameCenterAuthInfo(bundleId, playerId, publicKeyUrl, salt, signature, timestamp), null,
        retryConfiguration, canceller);

    /// <param name="sync">Whether to import the player's friends.</param>
    public Task LinkSteamAsync(
        GameServerClient client, NakamaSession session, string token, bool sync, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        LinkAsync(client, session, new SteamAuthInfo(token), sync, retryConfiguration, canceller);

    public Task UnlinkAppleAsync(
        GameServerClient client, NakamaSession session, string token, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        UnlinkAsync(client, session, new AppleAuthInfo(token), retryConfiguration, canceller);

    public Task UnlinkCustomAsync(
        GameServerClient client, NakamaSession session, string id, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        UnlinkAsync(client, session, new CustomAuthInfo(id), retryConfiguration, canceller);

    public Task UnlinkEmailAsync(
        GameServerClient client, NakamaSession session, string email, string password, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        UnlinkAsync(client, session, new EmailAuthInfo(email, password), retryConfiguration, canceller);

    public Task UnlinkFacebookAsync(
        GameServerClient client, NakamaSession session, string token, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        UnlinkAsync(client, session, new FacebookAuthInfo(token), retryConfiguration, canceller);

    public Task UnlinkGameCenterAsync(
        GameServerClient client, NakamaSession session, string bundleId, string playerId, string publicKeyUrl, string salt,
        string signature, string timestamp, RetryConfiguration? retryConfiguration, CancellationToken canceller) =>
        UnlinkAsync(client, session, new GameCenterAuthInfo(bundleId, playerId, publicKeyUrl, salt, signature, timestamp),
        retryConfiguration, canceller);

    public Task UnlinkSteamAsync(
        GameServerClient client, NakamaSession session, string token, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) =>
        UnlinkAsync(client, session, new SteamAuthInfo(token), retryConfiguration, canceller);
}
