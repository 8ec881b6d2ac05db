namespace Skirmish.Backend.Services.Middleware;

/// <summary>The stages that every request passes, the outermost first.</summary>
public sealed class MiddlewarePipeline
{
    private BaseMiddleware? firstMiddleware, lastMiddleware;

    /// <summary>Adds the innermost stage and returns it.</summary>
    public BaseMiddleware AddMiddleWare(BaseMiddleware middleware)
    {
        firstMiddleware ??= middleware;
        lastMiddleware?.AddMiddleware(middleware);
        return lastMiddleware = middleware;
    }

    public Task<T> Run<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new() =>
        firstMiddleware!.InvokeAsync(request);
}
