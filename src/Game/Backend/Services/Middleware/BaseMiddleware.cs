using Skirmish.Backend.Services.Logging;

namespace Skirmish.Backend.Services.Middleware;

/// <summary>A stage of the <see cref="MiddlewarePipeline"/>. It keeps no state, because all requests share it.</summary>
public abstract class BaseMiddleware
{
    public BaseMiddleware? NextMiddleware { get; set; }

    protected ILogger Logger => field ??= LoggerFactory.GetServiceLogger(GetType());

    public abstract Task<HttpResponseBase<T>> InvokeAsync<T>(HttpRequestBase<T> request);

    protected Task<HttpResponseBase<T>> InvokeNextAsync<T>(HttpRequestBase<T> request) => NextMiddleware!.InvokeAsync(request);
}
