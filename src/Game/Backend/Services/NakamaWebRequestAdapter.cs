using System.Net;
using System.Net.Http.Headers;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Backend.Services.Logging;
using Skirmish.Engine.Device;

namespace Skirmish.Backend.Services;

/// <summary>Sends the messages of the game-server client.</summary>
public interface IHttpAdapter
{
    /// <summary>Whether the same request may succeed later.</summary>
    Func<Exception, bool> TransientExceptionDelegate { get; }

    IClientLogger? Logger { get; set; }

    /// <summary>Returns the response body.</summary>
    /// <param name="method">The HTTP method, such as GET.</param>
    /// <param name="uri">The address.</param>
    /// <param name="headers">Their names and values.</param>
    /// <param name="body">Null for a message without one.</param>
    /// <param name="timeout">In real seconds.</param>
    /// <param name="canceller">Cancels the request.</param>
    /// <exception cref="ApiResponseException">The server refused the request or did not respond.</exception>
    Task<string> SendAsync(
        string method, Uri uri, IEnumerable<KeyValuePair<string, string>> headers, byte[]? body, int timeout,
        CancellationToken canceller);
}

/// <summary>Uses the engine's web requests.</summary>
public sealed class NakamaWebRequestAdapter : IHttpAdapter
{
    /// <summary>The status code if the game server did not respond.</summary>
    public const int NoAnswer = -1;

    /// <summary>The gRPC status of an error that has none.</summary>
    public const int NoGrpcStatus = -1;

    private static readonly HostLocal<NakamaWebRequestAdapter> instance = new(() => new NakamaWebRequestAdapter());

    private NakamaWebRequestAdapter() { }

    public static NakamaWebRequestAdapter Instance => instance.Value;

    public Func<Exception, bool> TransientExceptionDelegate => IsTransientException;
    public IClientLogger? Logger { get; set; }

    public static bool IsTransientException(Exception error) =>
        error is ApiResponseException { StatusCode: NoAnswer or >= 500 };

    /// <summary>Whether a server answered with an error status.</summary>
    public static bool IsHttpError(WebReply reply) => reply.Result == WebResult.HttpError;

    /// <summary>Whether the request failed without a response.</summary>
    public static bool IsNetworkError(WebReply reply) => !reply.IsOk && !IsHttpError(reply);

    public static HttpRequestMessage BuildRequest(
        string method, Uri uri, IEnumerable<KeyValuePair<string, string>> headers, byte[]? body)
    {
        var request = new HttpRequestMessage(new HttpMethod(method), uri) { Content = new ByteArrayContent(body ?? []) };
        request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        foreach (var (name, value) in headers)
        {
            if (name.Equals("Content-Type", StringComparison.OrdinalIgnoreCase))
                request.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(value);
            else request.Headers.Add(name, value);
        }
        return request;
    }

    public async Task<string> SendAsync(
        string method, Uri uri, IEnumerable<KeyValuePair<string, string>> headers, byte[]? body, int timeout,
        CancellationToken canceller)
    {
        using var request = BuildRequest(method, uri, headers, body);
        return (await SendRequest(request, timeout, canceller)).Text;
    }

    /// <inheritdoc cref="IHttpClient.SendAsync"/>
    public async Task<WebReply> SendRequest(HttpRequestMessage request, double timeout, CancellationToken canceller)
    {
        var reply = await Host.Current.Web.Send(request, timeout, canceller, followsRedirects: false);
        if (reply.IsOk) return reply;
        var error = CreateError(reply);
        if (reply.Status is >= 300 and < 400)
            ServerProblems.Report($"It sends requests to another address ({error.Reason}), which could read the log-in.");
        Logger?.WarnFormat("{0} | {1} | {2}", request.Method, request.RequestUri!.AbsolutePath, error.Reason);
        throw error;
    }

    /// <summary>
    /// An error status below 500 counts only with the game server's JSON. Without it, a proxy has answered, and the same request may
    /// succeed later.
    /// </summary>
    private static ApiResponseException CreateError(WebReply reply)
    {
        if (IsNetworkError(reply)) return new ApiResponseException(NoAnswer, reply.Error, "");
        var status = (HttpStatusCode)reply.Status;
        if (reply.Status >= 500) return new ApiResponseException(reply.Status, $"{status}", reply.Text);
        var isTooLarge = status == HttpStatusCode.RequestEntityTooLarge;
        try
        {
            var error = JObject.Parse(reply.Text);
            return new ApiResponseException(reply.Status, $"{status}", $"{error["message"]}",
                error["code"] is JValue { Value: long code } ? (int)code : NoGrpcStatus)
            {
                Details = error["error"],
                IsTooLarge = isTooLarge,
            };
        }
        catch (JsonException)
        {
            return new ApiResponseException(NoAnswer, $"{status} ({reply.Status})", reply.Text) { IsTooLarge = isTooLarge };
        }
    }
}
