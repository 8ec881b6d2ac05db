using System.Net;
using System.Text;

namespace Skirmish.Engine.Device;

public enum WebResult
{
    Ok,

    /// There was an answer, and it was no: `Status` says which.
    Refused,

    /// No answer came in time.
    TimedOut,

    /// Nobody could be reached, or the connection broke.
    NoConnection,
}

/// What came back, or why nothing did.
public sealed record WebReply(WebResult Result, int Status, byte[] Body, string Problem)
{
    public bool IsOk => Result == WebResult.Ok;
    public string Text => Encoding.UTF8.GetString(Body);
}

/// The way to the internet. Requests run beside the game and come back to its thread; they end with the host.
public sealed class Web : IDisposable
{
    private HttpClient? made;

    internal Web() { }

    /// The one client behind all requests, for who needs more of HTTP than `Send` offers.
    public HttpClient Client => made ??= new HttpClient(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        Proxy = new LoopbackBypassProxy(HttpClient.DefaultProxy),
        // Names may move to other machines while the game runs.
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    public Task<WebReply> Get(string address, double timeout = 10, CancellationToken token = default) =>
        Send(new HttpRequestMessage(HttpMethod.Get, address), timeout, token);

    /// Fails only when it is cancelled; every other end is a reply. The time is the player's own, in seconds.
    public async Task<WebReply> Send(HttpRequestMessage request, double timeout = 10, CancellationToken token = default)
    {
        using var cancelled = CancellationTokenSource.CreateLinkedTokenSource(token, Host.Current.Token);
        using var late = CancellationTokenSource.CreateLinkedTokenSource(cancelled.Token);
        late.CancelAfter(TimeSpan.FromSeconds(timeout));
        var client = Client;
        try
        {
            return await Task.Run(() => Exchange(client, request, late.Token));
        }
        catch (OperationCanceledException) when (!cancelled.IsCancellationRequested)
        {
            return new WebReply(WebResult.TimedOut, 0, [], $"No answer within {timeout} s.");
        }
        catch (Exception error) when (error is HttpRequestException or IOException && !cancelled.IsCancellationRequested)
        {
            return new WebReply(WebResult.NoConnection, 0, [], error.Message);
        }
    }

    public void Dispose() => made?.Dispose();

    private static async Task<WebReply> Exchange(HttpClient client, HttpRequestMessage request, CancellationToken token)
    {
        using var response = await client.SendAsync(request, token);
        var body = await response.Content.ReadAsByteArrayAsync(token);
        var status = (int)response.StatusCode;
        return response.IsSuccessStatusCode
            ? new WebReply(WebResult.Ok, status, body, "")
            : new WebReply(WebResult.Refused, status, body, $"{status} {response.ReasonPhrase}");
    }
}
