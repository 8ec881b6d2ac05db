/*
 * Carries an error from any depth of the request handling up to LocalGameServer.Answer, which
 * sends its status and body as the reply. The factory methods keep each HTTP status paired with
 * its gRPC code, so callers choose only the kind of error.
 */
using System.Text.Json.Nodes;

namespace Skirmish.GameServer;

/// <summary>An error reply: an HTTP status with a gRPC code and a message.</summary>
internal sealed class Refusal(int status, int code, string message) : Exception(message)
{
    public int Status => status;
    public JsonObject Body => new() { ["code"] = code, ["message"] = Message };

    public static Refusal Invalid(string message) => new(400, 3, message);
    public static Refusal Unauthorized(string message) => new(401, 16, message);
    public static Refusal Forbidden(string message) => new(403, 7, message);
    public static Refusal NotFound(string message) => new(404, 5, message);
    public static Refusal Conflict(string message) => new(409, 6, message);
    public static Refusal Internal(string message) => new(500, 13, message);
}
