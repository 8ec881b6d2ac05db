namespace Skirmish.Backend.Services.Middleware;

/// <summary>Calculates the hash of responses that have one.</summary>
public sealed class HashMiddleware : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        var response = await InvokeNextAsync(request);
        if (response is ICalcHashable hashable) hashable.CalculateHash();
        return response;
    }
}
