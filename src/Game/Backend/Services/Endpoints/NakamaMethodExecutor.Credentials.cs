/*
 * Offers one method per kind of credential for logging in, linking and unlinking, as extension
 * methods on GameServerClient. Each packs its plain arguments into the matching auth info object
 * and passes that to AuthenticateAsync, LinkAsync or UnlinkAsync, where the type of the object
 * tells the kinds of log-in apart. Authenticating needs no session and returns one; linking and
 * unlinking act on the session they are given. Session variables can be given only when
 * authenticating. The methods hold no state and return the client's task directly.
 */
using Vars = System.Collections.Generic.Dictionary<string, string>;

namespace Skirmish.Backend.Services.Endpoints;

// The kinds of log-in that no platform of the game uses. See GameServerClient.AuthenticateAsync, LinkAsync and UnlinkAsync.
public static partial class NakamaMethodExecutor
{
    extension(GameServerClient client)
    {
        // The create flag and the optional username go to AuthenticateAsync beside the
        // credentials, not inside them; only the token and the variables form the AppleAuthInfo.
        public Task<Session> AuthenticateAppleAsync(
            string token, bool create, string? username = null, Vars? vars = null, CallOptions options = default) =>
            client.AuthenticateAsync(new AppleAuthInfo(token, vars), create, username, options: options);

        // Options must be passed by name here, because AuthenticateAsync has the import argument
        // between the username and the options, and this kind of log-in sets no import.
        public Task<Session> AuthenticateCustomAsync(
            string id, bool create, string? username = null, Vars? vars = null, CallOptions options = default) =>
            client.AuthenticateAsync(new CustomAuthInfo(id, vars), create, username, options: options);

        // Email and password are both strings, so the compiler does not notice if they are
        // swapped; keep the order that EmailAuthInfo takes.
        public Task<Session> AuthenticateEmailAsync(
            string email, string password, bool create, string? username = null, Vars? vars = null,
            CallOptions options = default) =>
            client.AuthenticateAsync(new EmailAuthInfo(email, password, vars), create, username, options: options);

        /// <param name="import">Whether to import the player's friends.</param>
        public Task<Session> AuthenticateFacebookAsync(
            string token, bool create, bool import, string? username = null, Vars? vars = null, CallOptions options = default) =>
            client.AuthenticateAsync(new FacebookAuthInfo(token, vars), create, username, import, options);

        // Six strings in a row identify the player. Their order must stay the same here, in the
        // link and unlink methods below and in GameCenterAuthInfo, since a swap would still
        // compile.
        public Task<Session> AuthenticateGameCenterAsync(
            string bundleId, string playerId, string publicKeyUrl, string salt, string signature, string timestamp, bool create,
            string? username = null, Vars? vars = null, CallOptions options = default) => client.AuthenticateAsync(
                new GameCenterAuthInfo(bundleId, playerId, publicKeyUrl, salt, signature, timestamp, vars), create, username,
                options: options);

        /// <param name="import">Whether to import the player's friends.</param>
        public Task<Session> AuthenticateSteamAsync(
            string token, bool create, bool import, string? username = null, Vars? vars = null, CallOptions options = default) =>
            client.AuthenticateAsync(new SteamAuthInfo(token, vars), create, username, import, options);

        // Builds the credentials without variables, as the session already exists and no new one
        // is returned.
        public Task LinkAppleAsync(Session session, string token, CallOptions options = default) =>
            client.LinkAsync(session, new AppleAuthInfo(token), options: options);

        public Task LinkCustomAsync(Session session, string id, CallOptions options = default) =>
            client.LinkAsync(session, new CustomAuthInfo(id), options: options);

        // Adds the email and password to the account of the session, so the player can use them
        // beside the present log-in.
        public Task LinkEmailAsync(Session session, string email, string password, CallOptions options = default) =>
            client.LinkAsync(session, new EmailAuthInfo(email, password), options: options);

        /// <param name="import">Whether to import the player's friends; null leaves it to the server.</param>
        public Task LinkFacebookAsync(Session session, string token, bool? import = null, CallOptions options = default) =>
            client.LinkAsync(session, new FacebookAuthInfo(token), import, options);

        // Takes the same six values as AuthenticateGameCenterAsync, in the same order, but no
        // create flag or username, because the account is the one of the session.
        public Task LinkGameCenterAsync(
            Session session, string bundleId, string playerId, string publicKeyUrl, string salt, string signature,
            string timestamp, CallOptions options = default) => client.LinkAsync(
                session, new GameCenterAuthInfo(bundleId, playerId, publicKeyUrl, salt, signature, timestamp), options: options);

        /// <param name="sync">Whether to import the player's friends.</param>
        public Task LinkSteamAsync(Session session, string token, bool sync, CallOptions options = default) =>
            client.LinkAsync(session, new SteamAuthInfo(token), sync, options);

        // Unlinking needs the credential itself as well as the session. UnlinkAsync has no import
        // argument, so the options can follow by position.
        public Task UnlinkAppleAsync(Session session, string token, CallOptions options = default) =>
            client.UnlinkAsync(session, new AppleAuthInfo(token), options);

        public Task UnlinkCustomAsync(Session session, string id, CallOptions options = default) =>
            client.UnlinkAsync(session, new CustomAuthInfo(id), options);

        public Task UnlinkEmailAsync(Session session, string email, string password, CallOptions options = default) =>
            client.UnlinkAsync(session, new EmailAuthInfo(email, password), options);

        public Task UnlinkFacebookAsync(Session session, string token, CallOptions options = default) =>
            client.UnlinkAsync(session, new FacebookAuthInfo(token), options);

        // All six signed values are needed again to unlink; the player id alone is not enough to
        // build the GameCenterAuthInfo.
        public Task UnlinkGameCenterAsync(
            Session session, string bundleId, string playerId, string publicKeyUrl, string salt, string signature,
            string timestamp, CallOptions options = default) => client.UnlinkAsync(
                session, new GameCenterAuthInfo(bundleId, playerId, publicKeyUrl, salt, signature, timestamp), options);

        public Task UnlinkSteamAsync(Session session, string token, CallOptions options = default) =>
            client.UnlinkAsync(session, new SteamAuthInfo(token), options);
    }
}
