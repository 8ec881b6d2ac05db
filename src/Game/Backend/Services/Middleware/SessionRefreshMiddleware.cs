namespace Skirmish.Backend.Services.Middleware;

/// <summary>
/// Refreshes a session that expires soon before its request is sent. <see cref="CorvaneServices"/> does not need it, because the
/// accounts renew their sessions.
/// </summary>
public sealed class SessionRefreshMiddleware : BaseMiddleware
{
    private static readonly TimeSpan margin = TimeSpan.FromMinutes(5);

    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        if ((object)request is HttpSessionRequest { Session: var session } sessionRequest && IsSessionRefreshRequired(session))
            await sessionRequest.RefreshSession();
        return await InvokeNextAsync(request);
    }

    public static bool IsSessionRefreshRequired(Session? session) =>
        session is { RefreshToken.Length: > 0 } && session.WillExpire(DateTime.UtcNow + margin);
}
