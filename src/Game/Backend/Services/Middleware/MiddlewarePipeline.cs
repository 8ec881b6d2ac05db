namespace Skirmish.Backend.Services.Middleware;

/// <summary>The stages that every request passes, the outermost first.</summary>
public sealed class MiddlewarePipeline
{
    private BaseMiddleware? firstMiddleware, lastMiddleware;

    public MiddlewarePipeline AddMiddleWare(BaseMiddleware middleware)
    {
        if (lastMiddleware == null) firstMiddleware = middleware;
        else lastMiddleware.NextMiddleware = middleware;
        lastMiddleware = middleware;
        return this;
    }

    public Task<T> Run<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new() =>
        firstMiddleware!.InvokeAsync(request);
}
