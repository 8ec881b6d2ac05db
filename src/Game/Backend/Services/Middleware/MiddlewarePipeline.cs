namespace Skirmish.Backend.Services.Middleware;

/// <summary>The stages that every request passes, the outermost first.</summary>
public sealed class MiddlewarePipeline
{
    private BaseMiddleware? _firstMiddleware, _lastMiddleware;

    /// <summary>Adds the innermost stage and returns it.</summary>
    public BaseMiddleware AddMiddleWare(BaseMiddleware middleware)
    {
        _firstMiddleware ??= middleware;
        _lastMiddleware?.AddMiddleware(middleware);
        return _lastMiddleware = middleware;
    }

    public Task<T> Run<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new() =>
        _firstMiddleware!.InvokeAsync(request);
}
