namespace Skirmish.Backend.Services.Middleware;

/// <summary>Repeats requests with retry settings while the server cannot be reached or is overloaded.</summary>
public sealed class RetryMiddleware : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        if (request.RetrySettings is not { } settings) return await InvokeNextAsync(request);
        var errors = new List<Exception>();
        while (true)
        {
            try { return await InvokeNextAsync(request); }
            catch (ApiResponseException error) when (request.HttpAdapter!.TransientExceptionDelegate(error))
            {
                errors.Add(error);
                if (errors.Count >= settings.AttemptCount)
                {
                    var exceeded = new RetryExceededException("Exceeded max retry attempts.", errors);
                    Logger.LogError($"{exceeded}");
                    if (error.StatusCode == NakamaWebRequestAdapter.NoAnswer) throw exceeded;
                    throw;
                }
            }
            await RealTime.Delay(settings.GetNextRetryInterval() / 1000.0, request.CancellationToken);
        }
    }
}
