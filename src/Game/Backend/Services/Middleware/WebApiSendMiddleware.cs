namespace Skirmish.Backend.Services.Middleware;

/// <summary>Builds the HTTP message and sends it.</summary>
public sealed class WebApiSendMiddleware(IHttpClient httpClient) : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        // On a worker thread, because an upload contains the whole progress.
        using var message = await Task.Run(
            () => HttpRequestParser.ParseRequest(request, request.ServerInfo!, CorvaneAppInfo.Instance.AppKey),
            request.CancellationToken);
        // Queries and bodies contain ids that log a player in.
        Logger.LogDebug($"SENDING MESSAGE: {message.Method} {message.RequestUri!.AbsolutePath}");
        return new T { Content = await httpClient.SendAsync(message, request.HttpAdapter, request.CancellationToken) };
    }
}
