using Newtonsoft.Json;

namespace Skirmish.Backend.Services;

/// <summary>Builds the HTTP message that a request describes.</summary>
public static class HttpRequestParser
{
    public static IHttpRequestMessage ParseRequest<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new()
    {
        var server = request.ServerInfo ?? throw new ArgumentNullException(nameof(request.ServerInfo));
        var path = ConvertToAppRelativePath(request.RelativePath);
        var query = request.GetQueryValues().Where(parameter => !string.IsNullOrEmpty(parameter.Value))
            .Select(parameter => $"{parameter.Key}={parameter.Value}");
        var message = new CrvHttpRequestMessage
        {
            RequestUri = new UriBuilder(server.Scheme, server.Host, server.Port, path) { Query = string.Join('&', query) }.Uri,
            Method = request.GetMethod(),
        };
        foreach (var (name, value) in request.GetCustomHeaders()) message.Headers.Add(name, value);
        if (request.GetBody() is { } body) message.Body = JsonConvert.SerializeObject(body, WireRecord.Settings);
        return message;
    }

    /// <summary>Puts a path below "api" and the app key, unless it starts with v2 and so belongs to the game server itself.</summary>
    public static string ConvertToAppRelativePath(string relativePath)
    {
        var trimmed = relativePath.Trim('/');
        return trimmed.StartsWith("v2", StringComparison.Ordinal) ? trimmed : $"api/{CorvaneAppInfo.Instance.AppKey}/{trimmed}";
    }
}
