namespace Skirmish.Backend.Services.Middleware;

/// <summary>
/// Refreshes a session that the server refuses, and repeats the request once. If this computer's clock is wrong, the client cannot
/// know that a session has expired.
/// </summary>
public sealed class SessionRefreshMiddleware : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        try { return await InvokeNextAsync(request); }
        catch (ApiResponseException error) when (error.StatusCode == 401
            && request is IHttpSessionRequest { Session.RefreshToken.Length: > 0 })
        {
            await ((IHttpSessionRequest)request).RefreshSession();
            return await InvokeNextAsync(request);
        }
    }
}
