/*
 * Wraps the later stages, logging their errors on the way out. An ApiResponseException leaves as a
 * NakamaApiException that takes over its status, contents and gRPC status; other errors are
 * rethrown unchanged.
 */
using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Services.Middleware;

/// <summary>Logs each error that reaches the caller, and turns refusals into the client's exception.</summary>
public sealed class NakamaErrorHandlingMiddleware : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        try { return await InvokeNextAsync(request); }
        catch (ApiResponseException error)
        {
            HandleException(error);
            throw new NakamaApiException(error.StatusCode, error.Contents, error.GrpcStatusCode, error);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // The filter above lets cancellation pass without a log entry.
            HandleException(error);
            throw;
        }
    }

    public void HandleException(Exception ex) => Logger.LogException(ex);
}
