using System.Text.RegularExpressions;

namespace Skirmish.Backend.Services.Middleware;

/// <summary>Builds the HTTP message and sends it.</summary>
public sealed partial class WebApiSendMiddleware(IHttpClient httpClient) : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        // On a worker thread, because an upload contains the whole progress.
        using var message = await Task.Run(
            () => HttpRequestParser.ParseRequest(request, request.ServerInfo!, CorvaneAppInfo.Instance.AppKey),
            request.CancellationToken);
        Logger.LogDebug(await Task.Run(() => Describe(message), request.CancellationToken));
        return new T { Content = await httpClient.SendAsync(message, request.HttpAdapter, request.CancellationToken) };
    }

    /// <summary>Masks everything that logs a player in.</summary>
    private static async Task<string> Describe(HttpRequestMessage message)
    {
        var body = message.Content == null ? "No body" : await message.Content.ReadAsStringAsync();
        return $"SENDING MESSAGE: {message.Method} {message.RequestUri}\n{Secret().Replace(body, "$1***")}\n"
            + $"Headers: {string.Join(", ", message.Headers.Select(header => header.Key))}";
    }

    [GeneratedRegex("""(\"(?:token|refresh_token|password|id|signature|signed_player_info)\":)\"(?:[^\"\\]|\\.)*\" *""")]
    private static partial Regex Secret();
}
