using Skirmish.Backend.Services.Logging;

namespace Skirmish.Backend.Services.Middleware;

/// <summary>A stage of the <see cref="MiddlewarePipeline"/>. It keeps no state, because all requests share it.</summary>
public abstract class BaseMiddleware
{
    protected BaseMiddleware() => Logger = LoggerFactory.GetServiceLogger(GetType());

    public BaseMiddleware? NextMiddleware { get; private set; }

    protected ILogger Logger { get; }

    /// <summary>Makes the middleware the next stage and returns it, so that calls can be chained.</summary>
    public BaseMiddleware AddMiddleware(BaseMiddleware middleware) => NextMiddleware = middleware;

    public abstract Task<T> InvokeAsync<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new();

    public Task<T> InvokeNextAsync<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new() =>
        NextMiddleware!.InvokeAsync(request);
}
