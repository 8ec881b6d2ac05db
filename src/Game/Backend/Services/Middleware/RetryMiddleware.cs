/*
 * Runs the later stages until an attempt succeeds, an error rules out a retry or the attempts are
 * used up. Requests without retry settings run once.
 */
namespace Skirmish.Backend.Services.Middleware;

/// <summary>Repeats requests with retry settings, unless the server has refused them or the caller has cancelled them.</summary>
public sealed class RetryMiddleware : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        if (request.RetrySettings is not { } settings) return await InvokeNextAsync(request);
        var errors = new List<Exception>();
        while (true)
        {
            // An error that fails the filter leaves at once, unwrapped.
            try { return await InvokeNextAsync(request); }
            catch (Exception error) when (CanRetry(request.HttpAdapter, error)) { errors.Add(error); }
            // The first attempt counts too: with 3, the third failure ends the loop after two
            // delays.
            if (errors.Count >= settings.AttemptCount) break;
            await RealTime.Delay(settings.GetNextRetryInterval() / 1000.0, request.CancellationToken);
        }
        var failure = new RetryExceededException("Exceeded max retry attempts.", errors);
        Logger.LogError($"{failure}");
        throw failure;
    }

    /// <summary>
    /// With the default adapter, a 503 or a missing answer is retried, a 404 is not.
    /// </summary>
    private static bool CanRetry(IHttpAdapter? adapter, Exception error) => error switch
    {
        OperationCanceledException => false,
        ApiResponseException => (adapter ?? NakamaWebRequestAdapter.Instance).TransientExceptionDelegate(error),
        _ => true,
    };
}
