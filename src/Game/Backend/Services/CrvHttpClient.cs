namespace Skirmish.Backend.Services;

public interface IHttpClient
{
    /// <summary>Returns the response body.</summary>
    /// <param name="request">The message.</param>
    /// <param name="adapter">Null for the engine's web requests.</param>
    /// <param name="token">Cancels the request.</param>
    /// <exception cref="ApiResponseException">The server refused the request or did not respond.</exception>
    Task<string> SendAsync(HttpRequestMessage request, IHttpAdapter? adapter, CancellationToken token);
}

public sealed class CrvHttpClient : IHttpClient
{
    private const double TimeoutSeconds = 10;

    public Task<string> SendAsync(HttpRequestMessage request, IHttpAdapter? adapter, CancellationToken token) =>
        (adapter ?? NakamaWebRequestAdapter.Instance).SendAsync(request, TimeoutSeconds, token);
}
