namespace Skirmish.Backend.Services;

public interface IHttpClient
{
    /// <summary>Returns the text of the answer.</summary>
    /// <exception cref="ApiResponseException">The server refused the request or did not answer.</exception>
    Task<string> SendAsync(HttpRequestMessage request, CancellationToken token);
}

public sealed class CrvHttpClient : IHttpClient
{
    private const double TimeoutSeconds = 10;

    public Task<string> SendAsync(HttpRequestMessage request, CancellationToken token) =>
        NakamaWebRequestAdapter.SendAsync(request, TimeoutSeconds, token);
}
