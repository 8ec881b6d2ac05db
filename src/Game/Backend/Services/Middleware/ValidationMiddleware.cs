/*
 * Checks ServerInfo first, then has the request validate itself; an exception from either keeps
 * the later stages from running.
 */
namespace Skirmish.Backend.Services.Middleware;

/// <summary>Refuses incomplete requests before anything is sent.</summary>
public sealed class ValidationMiddleware : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        if (request.ServerInfo == null)
            throw new ArgumentNullException(nameof(request.ServerInfo), "ServerInfo is not set in request!");
        request.ValidateRequest();
        return await InvokeNextAsync(request);
    }
}
