namespace Skirmish.Backend.Services.Middleware;

/// <summary>Reads the result from the text of the answer.</summary>
public sealed class ResponseParseMiddleware : BaseMiddleware
{
    public override async Task<HttpResponseBase<T>> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        var response = await InvokeNextAsync(request);
        await response.DeconstructMessageAsync(request);
        return response;
    }
}
