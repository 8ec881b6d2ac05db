namespace Skirmish.Backend.Services.Middleware;

/// <summary>Logs errors and passes them on unchanged, for a pipeline without a game-server client.</summary>
public sealed class ErrorHandlingMiddleware : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        try { return await InvokeNextAsync(request); }
        catch (Exception error)
        {
            Logger.LogException(error);
            throw;
        }
    }
}
