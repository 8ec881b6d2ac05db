using System.Text.RegularExpressions;

namespace Skirmish.Backend.Services.Middleware;

/// <summary>Builds the HTTP message and sends it.</summary>
public sealed partial class WebApiSendMiddleware(IHttpClient httpClient) : BaseMiddleware
{
    public override async Task<T> InvokeAsync<T>(HttpRequestBase<T> request)
    {
        // On a worker thread, because an upload contains the whole progress.
        using var message = await Task.Run(() => ParseRequest(request), request.CancellationToken);
        var client = request.HttpAdapter is { } adapter ? new AdapterHttpClient(adapter) : httpClient;
        return new T { Message = await client.SendAsync(message, request.CancellationToken) };
    }

    private IHttpRequestMessage ParseRequest<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new()
    {
        var message = HttpRequestParser.ParseRequest(request);
        if (Logger.IsDebugEnabled) Logger.LogDebug($"SENDING MESSAGE: {Describe(message)}");
        return message;
    }

    /// <summary>Without the values of headers, of log-ins and of stored objects.</summary>
    private static string Describe(IHttpRequestMessage message) => $"""
        {message.Method} {SecretParameter().Replace($"{message.RequestUri}", "$1=***")}
        {(message.Body == null ? "No body" : SecretMember().Replace(message.Body, "$1:\"***\""))}
        Headers: {string.Join(", ", message.Headers.Select(header => header.Key))}
        """;

    // The device id is the credential of a device log-in.
    [GeneratedRegex(
        @"(""(?:token|refresh_token|password|email|id|signature|signed_player_info|value)""):""[^""\\]*(?:\\.[^""\\]*)*""")]
    private static partial Regex SecretMember();

    [GeneratedRegex("(serviceId)=[^&]*")]
    private static partial Regex SecretParameter();
}
