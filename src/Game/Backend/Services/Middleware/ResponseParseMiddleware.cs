/*
 * Lets the response from the later stages read its own body.
 */
namespace Skirmish.Backend.Services.Middleware;

/// <summary>Parses the response body.</summary>
public sealed class ResponseParseMiddleware : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        var response = await InvokeNextAsync(request);
        // DeconstructMessageAsync takes no token, so cancellation is checked before it.
        request.CancellationToken.ThrowIfCancellationRequested();
        await response.DeconstructMessageAsync();
        return response;
    }
}
