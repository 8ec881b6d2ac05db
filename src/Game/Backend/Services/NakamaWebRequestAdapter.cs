using System.Net;
using Skirmish.Backend.Services.Logging;

namespace Skirmish.Backend.Services;

/// <summary>Sends the messages of the game-server client.</summary>
public interface IHttpAdapter
{
    /// <summary>Whether the same request may succeed later.</summary>
    Func<Exception, bool> TransientExceptionDelegate { get; }

    IClientLogger? Logger { get; set; }

    /// <summary>Returns the response body.</summary>
    /// <param name="message">The request.</param>
    /// <param name="timeout">In real seconds.</param>
    /// <param name="canceller">Cancels the request.</param>
    /// <exception cref="ApiResponseException">The server refused the request or did not respond.</exception>
    Task<string> SendAsync(HttpRequestMessage message, double timeout, CancellationToken canceller);
}

/// <summary>Uses the engine's web requests.</summary>
public sealed class NakamaWebRequestAdapter : IHttpAdapter
{
    /// <summary>The status code of an error without a response.</summary>
    public const int NoAnswer = -1;

    private static readonly HostLocal<NakamaWebRequestAdapter> instance = new(() => new NakamaWebRequestAdapter());

    private NakamaWebRequestAdapter() { }

    public static NakamaWebRequestAdapter Instance => instance.Value;

    public Func<Exception, bool> TransientExceptionDelegate => IsTransientException;
    public IClientLogger? Logger { get; set; }

    public static bool IsTransientException(Exception error) =>
        error is ApiResponseException { StatusCode: NoAnswer or 408 or 429 or >= 500 };

    public async Task<string> SendAsync(HttpRequestMessage message, double timeout, CancellationToken canceller)
    {
        var reply = await Host.Current.Web.Send(message, timeout, canceller);
        if (reply.IsOk) return reply.Text;
        var error = reply.Status == 0 ? new ApiResponseException(NoAnswer, reply.Error, "")
            : new ApiResponseException(reply.Status, $"{(HttpStatusCode)reply.Status}", reply.Text);
        Logger?.WarnFormat("{0} | {1} | {2}", message.Method, message.RequestUri!.AbsolutePath, error.Reason);
        throw error;
    }
}
