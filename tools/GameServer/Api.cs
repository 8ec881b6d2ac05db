/*
 * Routes each request by method and path segments to Tokens, Accounts or ObjectStore, which share
 * one ServerState. Handle answers the health check and the two calls that work with the server key
 * alone, and passes every other v2 path to HandleSession, which needs an access token. Both return
 * the JSON reply or throw a Refusal. LocalGameServer calls Handle while it holds the lock on the
 * state.
 */
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace Skirmish.GameServer;

/// <summary>Maps requests to the operations of the server.</summary>
internal sealed class Api(ServerState state, ServerOptions options)
{
    private readonly Tokens tokens = new(state, options);
    private readonly Accounts accounts = new(state);
    private readonly ObjectStore objects = new(state);

    public JsonObject Handle(HttpRequest request, JsonObject body)
    {
        // "/v2/account/" becomes ["v2", "account"], so slashes at the ends make no difference.
        var path = request.Path.Value!.Trim('/').Split('/');
        switch (request.Method, path)
        {
            case ("GET", ["healthcheck"]): return [];
            case ("POST", ["v2", "account", "authenticate", var kind]):
                CheckServerKey(request);
                // Only the exact text "false" prevents a new account; without the parameter, one
                // is created.
                var player =
                    accounts.LogIn(kind, body, request.Query["create"] != "false", request.Query["username"], out var isNew);
                return tokens.CreateSession(player, Guid.NewGuid().ToString(), isNew);
            case ("POST", ["v2", "account", "session", "refresh"]):
                CheckServerKey(request);
                // The session id from the refresh token is passed on, where a log-in makes a new
                // one, so a session keeps its id when it is refreshed.
                var (refreshed, sessionId) = tokens.CheckRefresh((string?)body["token"] ?? "");
                return tokens.CreateSession(refreshed, sessionId);
            // Must stay below the cases above, whose callers have no access token yet and whose
            // paths this pattern also matches.
            case (_, ["v2", ..]): return HandleSession(request, path, body);
            default: throw Refusal.NotFound("There is no such path.");
        }
    }

    private JsonObject HandleSession(HttpRequest request, string[] path, JsonObject body)
    {
        var query = request.Query;
        // Checked before the path, so an unknown v2 path without a token gets 401 and not 404.
        var (player, sessionId) = tokens.CheckAccess(GetAuthorization(request, "Bearer "));
        switch (request.Method, path)
        {
            case ("POST", ["v2", "session", "logout"]): state.RevokedTokens.Add(sessionId); return [];
            case ("GET", ["v2", "account"]): return Accounts.Describe(player);
            case ("PUT", ["v2", "account"]): accounts.Update(player, body); return [];
            // Names and log-ins are only looked up among these players, so both are free again at
            // once.
            case ("DELETE", ["v2", "account"]): state.Players.Remove(player.Id); return [];
            case ("POST", ["v2", "account", "link", var kind]): accounts.Link(player, kind, body); return [];
            case ("POST", ["v2", "account", "unlink", var kind]): Accounts.Unlink(player, kind, body); return [];
            case ("GET", ["v2", "user"]): return accounts.Find(query["ids"], query["usernames"]);
            case ("POST", ["v2", "storage"]): return objects.Read(player, body);
            case ("PUT", ["v2", "storage"]): return ObjectStore.Write(player, body);
            case ("PUT", ["v2", "storage", "delete"]): ObjectStore.Delete(player, body); return [];
            case ("GET", ["v2", "storage", var collection, var owner]):
                // Text that is no number throws a FormatException, which LocalGameServer answers
                // with status 400.
                var limit = query.ContainsKey("limit") ? int.Parse(query["limit"]!) : 1;
                return objects.List(player, collection, owner, limit, query["cursor"].ToString());
            default: throw Refusal.NotFound("There is no such path.");
        }
    }

    private void CheckServerKey(HttpRequest request)
    {
        // Basic authorization with the key as the user name and no password: the key "abc" is
        // expected as "YWJjOg==", the Base64 text of "abc:".
        var expected = Convert.ToBase64String(Encoding.UTF8.GetBytes($"{state.ServerKey}:"));
        if (GetAuthorization(request, "Basic ") != expected) throw Refusal.Unauthorized("This server key is not valid.");
    }

    private static string GetAuthorization(HttpRequest request, string scheme)
    {
        // A missing header gives an empty text, which fails the test below like a wrong scheme.
        // The scheme includes its trailing space, which also separates the words of the message.
        var header = request.Headers.Authorization.ToString();
        return header.StartsWith(scheme) ? header[scheme.Length..]
            : throw Refusal.Unauthorized($"{scheme}authorization is needed.");
    }
}
