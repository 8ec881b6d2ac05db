using System.Text;
using Skirmish.Engine.Device;

namespace Skirmish.Backend.Services;

public interface IHttpClient
{
    /// <summary>Returns the response after it has arrived in full.</summary>
    /// <exception cref="ApiResponseException">The server refused the request or did not respond.</exception>
    Task<WebReply> SendAsync(IHttpRequestMessage request, CancellationToken token);
}

/// <summary>Uses the engine's web requests.</summary>
public sealed class CrvHttpClient : IHttpClient
{
    public const int TimeoutSeconds = 10;

    public Task<WebReply> SendAsync(IHttpRequestMessage request, CancellationToken token) =>
        NakamaWebRequestAdapter.Instance.SendRequest(request.Message, TimeoutSeconds, token);
}

/// <summary>Sends the messages of a client that was created with an adapter.</summary>
public sealed class AdapterHttpClient(IHttpAdapter adapter) : IHttpClient
{
    public async Task<WebReply> SendAsync(IHttpRequestMessage request, CancellationToken token)
    {
        var body = request.Body == null ? null : Encoding.UTF8.GetBytes(request.Body);
        var headers = request.Message.Headers.Select(header => KeyValuePair.Create(header.Key, string.Join(", ", header.Value)));
        var text = await adapter.SendAsync(
            request.Method, request.RequestUri!, headers, body, CrvHttpClient.TimeoutSeconds, token);
        return new WebReply(WebResult.Ok, 200, Encoding.UTF8.GetBytes(text), "");
    }
}
