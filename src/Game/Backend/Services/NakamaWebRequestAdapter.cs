using System.Net;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Services;

/// <summary>Sends the messages of the game-server client through the engine's web requests.</summary>
public static class NakamaWebRequestAdapter
{
    /// <summary>The status code of an error without an answer.</summary>
    public const int NoAnswer = -1;

    private const string Tag = "RemoteServices.Http";

    /// <summary>Returns the text of the answer.</summary>
    /// <param name="message">The request.</param>
    /// <param name="timeout">In real seconds.</param>
    /// <param name="canceller">Ends the request.</param>
    /// <exception cref="ApiResponseException">The server refused the request or did not answer.</exception>
    public static async Task<string> SendAsync(HttpRequestMessage message, double timeout, CancellationToken canceller)
    {
        var reply = await Host.Current.Web.Send(message, timeout, canceller);
        if (reply.IsOk) return reply.Text;
        var error = reply.Status == 0 ? new ApiResponseException(NoAnswer, reply.Error, "")
            : new ApiResponseException(reply.Status, $"{(HttpStatusCode)reply.Status}", reply.Text);
        DevLog.LogWarning(Tag, $"{message.Method} | {message.RequestUri!.AbsolutePath} | {error.Reason}");
        throw error;
    }

    /// <summary>Whether the same request may succeed later.</summary>
    public static bool IsTransientException(Exception error) =>
        error is ApiResponseException { StatusCode: NoAnswer or 408 or 429 or >= 500 };
}
