namespace Skirmish.Backend.Services.Middleware;

/// <summary>Builds the HTTP message and sends it.</summary>
public sealed class WebApiSendMiddleware : BaseMiddleware
{
    private const double TimeoutSeconds = 10;

    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        // On a worker thread, because an upload contains the whole progress.
        using var message = await Task.Run(
            () => HttpRequestParser.ParseRequest(request, request.ServerInfo!, CorvaneAppInfo.Instance.AppKey),
            request.CancellationToken);
        // Queries and bodies contain ids that log a player in.
        Logger.LogDebug($"SENDING MESSAGE: {message.Method} {message.RequestUri!.AbsolutePath}");
        var content = await request.HttpAdapter!.SendAsync(message, TimeoutSeconds, request.CancellationToken);
        return new T { Content = content };
    }
}
