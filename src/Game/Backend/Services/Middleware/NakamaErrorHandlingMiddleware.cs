namespace Skirmish.Backend.Services.Middleware;

/// <summary>Logs each error that reaches the caller.</summary>
public sealed class NakamaErrorHandlingMiddleware : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        try { return await InvokeNextAsync(request); }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            HandleException(error);
            throw;
        }
    }

    private void HandleException(Exception error) => Logger.LogException(error);
}
