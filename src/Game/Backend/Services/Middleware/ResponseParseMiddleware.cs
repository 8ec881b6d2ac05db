namespace Skirmish.Backend.Services.Middleware;

/// <summary>Parses the response body.</summary>
public sealed class ResponseParseMiddleware : BaseMiddleware
{
    public override async Task<HttpResponseBase<T>> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        var response = await InvokeNextAsync(request);
        await response.DeconstructMessageAsync(request);
        return response;
    }
}
