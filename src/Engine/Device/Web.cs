using System.Net;
using System.Security.Authentication;
using System.Text;

namespace Skirmish.Engine.Device;

public enum WebResult
{
    Ok,

    /// <summary>The server answered with an error status; see <see cref="WebReply.Status"/>.</summary>
    HttpError,

    TimedOut,

    /// <summary>The server was unreachable, the connection was lost, or the reply was damaged or too large.</summary>
    NoConnection,

    /// <summary>The server has no trusted certificate, or it does not speak https.</summary>
    NotSecure,
}

/// <summary>An HTTP response or the reason for its failure. The status is 0 if no response arrived.</summary>
public sealed record WebReply(WebResult Result, int Status, byte[] Body, string Error)
{
    public bool IsOk => Result == WebResult.Ok;

    /// <summary>Without a byte order mark.</summary>
    public string Text => Encoding.UTF8.GetString(Body).TrimStart('\uFEFF');
}

/// <summary>Asynchronous HTTP requests. They resume on the main thread and are cancelled when the host ends.</summary>
public sealed class Web : IDisposable
{
    private const int MaxReplyBytes = 8 << 20;

    // Created on a worker thread by the first request, which takes several milliseconds.
    private readonly Lazy<HttpClient>
        client = new(() => CreateClient(followsRedirects: true)), directClient = new(() => CreateClient(followsRedirects: false));

    internal Web() { }

    /// <summary>The shared client, for requests that need more than <see cref="Send"/> offers.</summary>
    public HttpClient Client => client.Value;

    public Task<WebReply> Get(string address, double timeout = 10, CancellationToken token = default) =>
        Send(new HttpRequestMessage(HttpMethod.Get, address), timeout, token);

    /// <summary>Throws only on cancellation; other failures are returned in the result.</summary>
    /// <param name="request">The message.</param>
    /// <param name="timeout">In real seconds; 0 means none.</param>
    /// <param name="token">Cancels the request.</param>
    /// <param name="followsRedirects">Must be false for a secret, which would be sent to the other server too.</param>
    public async Task<WebReply> Send(
        HttpRequestMessage request, double timeout = 10, CancellationToken token = default, bool followsRedirects = true)
    {
        using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(token, Host.Current.Token);
        using var deadline = CancellationTokenSource.CreateLinkedTokenSource(cancellation.Token);
        if (timeout > 0) deadline.CancelAfter(TimeSpan.FromSeconds(timeout));
        try
        {
            return await Task.Run(() => SendAndRead(followsRedirects ? client : directClient, request, deadline.Token));
        }
        catch (OperationCanceledException) when (!cancellation.IsCancellationRequested)
        {
            return new WebReply(WebResult.TimedOut, 0, [], $"No response within {timeout} s.");
        }
        catch (Exception error) when (error is HttpRequestException or IOException or InvalidDataException)
        {
            // The request can be cancelled after its connection was lost.
            cancellation.Token.ThrowIfCancellationRequested();
            if (error.InnerException is AuthenticationException reason)
                return new WebReply(WebResult.NotSecure, 0, [], reason.Message);
            // The original message quotes the reply, which can contain a secret.
            var isInvalid = error is HttpRequestException { HttpRequestError: HttpRequestError.InvalidResponse };
            return new WebReply(WebResult.NoConnection, 0, [], isInvalid ? "The reply is not valid HTTP." : error.Message);
        }
    }

    public void Dispose()
    {
        foreach (var created in new[] { client, directClient })
            if (created.IsValueCreated) created.Value.Dispose();
    }

    private static HttpClient CreateClient(bool followsRedirects) => new(new SocketsHttpHandler
    {
        AllowAutoRedirect = followsRedirects,
        AutomaticDecompression = DecompressionMethods.GZip | DecompressionMethods.Deflate,
        Proxy = new LoopbackBypassProxy(HttpClient.DefaultProxy),
        // Reconnect periodically to pick up DNS changes.
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = MaxReplyBytes };

    private static async Task<WebReply> SendAndRead(
        Lazy<HttpClient> client, HttpRequestMessage request, CancellationToken token)
    {
        using var response = await client.Value.SendAsync(request, token);
        var body = await response.Content.ReadAsByteArrayAsync(token);
        var status = (int)response.StatusCode;
        return response.IsSuccessStatusCode
            ? new WebReply(WebResult.Ok, status, body, "")
            : new WebReply(WebResult.HttpError, status, body, $"{status} {response.ReasonPhrase}");
    }
}
