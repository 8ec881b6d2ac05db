/*
 * Builds and verifies the signed tokens of player sessions. CreateSession signs an access and a
 * refresh token for the same session id, each with its own key and lifetime. CheckAccess and
 * CheckRefresh go through Check, which recomputes the signature with the matching key before it
 * reads the claims. It then consults the revoked sessions and the players in the shared server
 * state, so revoking a session id or removing its player ends both tokens.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Skirmish.GameServer;

/// <summary>Issues and checks the signed tokens of sessions.</summary>
internal sealed class Tokens(ServerState state, ServerOptions options)
{
    private static readonly string header = Base64Url.EncodeToString("""{"alg":"HS256","typ":"JWT"}"""u8);

    public JsonObject CreateSession(Player player, string sessionId, bool isNewAccount = false)
    {
        var session = new JsonObject();
        // The flag is absent, not false, for an existing account.
        if (isNewAccount) session["created"] = true;
        session["token"] = Create(state.AccessKey, player, sessionId, options.SessionLifetime);
        session["refresh_token"] = Create(state.RefreshKey, player, sessionId, options.RefreshLifetime);
        return session;
    }

    public (Player Player, string SessionId) CheckAccess(string token) => Check(state.AccessKey, token);
    public (Player Player, string SessionId) CheckRefresh(string token) => Check(state.RefreshKey, token);

    private static string Create(byte[] key, Player player, string sessionId, TimeSpan lifetime)
    {
        var claims = new JsonObject
        {
            ["tid"] = sessionId,
            ["uid"] = player.Id,
            ["usn"] = player.Name,
            ["exp"] = (DateTimeOffset.UtcNow + lifetime).ToUnixTimeSeconds(),
        };
        var content = $"{header}.{Base64Url.EncodeToString(Encoding.UTF8.GetBytes(claims.ToJsonString()))}";
        return $"{content}.{Sign(key, content)}";
    }

    private (Player Player, string SessionId) Check(byte[] key, string token)
    {
        // The signature covers everything before the last dot, header included. Without a dot, end
        // is -1 and the token is refused.
        var end = token.LastIndexOf('.');
        if (end > 0 && CryptographicOperations.FixedTimeEquals(
            Encoding.UTF8.GetBytes(token[(end + 1)..]), Encoding.UTF8.GetBytes(Sign(key, token[..end]))))
        {
            var claims = JsonNode.Parse(Base64Url.DecodeFromChars(token.Split('.')[1]))!;
            var sessionId = (string)claims["tid"]!;
            // The expiry second itself is already too late: with exp 1000 a token passes at 999
            // and fails at 1000.
            if ((long)claims["exp"]! > DateTimeOffset.UtcNow.ToUnixTimeSeconds() && !state.RevokedTokens.Contains(sessionId)
                && state.Players.TryGetValue((string)claims["uid"]!, out var player))
                return (player, sessionId);
        }
        throw Refusal.Unauthorized("This token is not valid.");
    }

    private static string Sign(byte[] key, string content) =>
        Base64Url.EncodeToString(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(content)));
}
