using System.Collections;
using System.Globalization;
using System.Net.Http.Headers;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Backend.Services;

/// <summary>Builds the HTTP message of a request from the attributes of its class.</summary>
public static partial class HttpRequestParser
{
    public static HttpRequestMessage ParseRequest<T>(HttpRequestBase<T> request, ServerInfo server, string appKey)
        where T : HttpResponseBase, new()
    {
        var description = request.GetType().GetCustomAttribute<HttpMethodAttribute>()
            ?? throw new ArgumentNullException(nameof(HttpMethod), "Http Method is not specified in the request");
        var path = ConvertToAppRelativePath(InsertSegments(description.Path, request), appKey);
        var address = new UriBuilder(server.Scheme, server.Host, server.Port, path) { Query = GetQuery(request) };
        var message = new HttpRequestMessage(description.Method, address.Uri);
        message.Headers.Accept.Add(new MediaTypeWithQualityHeaderValue("application/json"));
        message.Headers.Add("X-Serverkey", server.ServerKey);
        message.Headers.Add("X-Appkey", appKey);
        message.Headers.Add("X-SDK-Version", CorvaneAppInfo.SDKVersion);
        if (request.GetAuthorization(server) is { } authorization) message.Headers.Add("Authorization", authorization);
        if (GetBody(request) is { } body) message.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body));
        return message;
    }

    public static void CheckRequired(object request)
    {
        foreach (var (parameter, value) in GetMembers(request))
        {
            if (parameter.IsDefined(typeof(RequiredAttribute)) && value is null or "")
                throw new ArgumentNullException(parameter.Name);
            if (parameter.IsDefined(typeof(BodyParameterAttribute)) && value is WireRecord body) CheckRequired(body);
        }
    }

    private static string ConvertToAppRelativePath(string path, string appKey)
    {
        var trimmed = path.Trim('/');
        return trimmed.StartsWith("v2", StringComparison.Ordinal) ? trimmed : $"api/{appKey}/{trimmed}";
    }

    private static string InsertSegments(string path, object request) => Placeholder().Replace(path, match =>
    {
        var segment = $"{request.GetType().GetProperty(match.Groups[1].Value)!.GetValue(request)}";
        // Dots are not escaped, and a URI drops these two segments.
        return segment is "." or ".." ? throw new ArgumentException($"\"{segment}\" is no id.") : Uri.EscapeDataString(segment);
    });

    private static string GetQuery(object request) => string.Join('&',
        from member in GetMembers(request)
        let query = member.Parameter.GetCustomAttribute<QueryParameterAttribute>()
        where query != null
        from value in member.Value is IEnumerable list and not string ? list.Cast<object?>() : [member.Value]
        let text = GetText(value)
        where !string.IsNullOrEmpty(text)
        select $"{query.Name}={Uri.EscapeDataString(text)}");

    private static string? GetText(object? value) => value switch
    {
        bool flag => flag ? "true" : "false",
        Enum => $"{value:D}",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };

    private static string? GetBody(object request) =>
        GetMembers(request).FirstOrDefault(member => member.Parameter.IsDefined(typeof(BodyParameterAttribute))).Value is { } body
            ? JsonConvert.SerializeObject(body, WireRecord.Settings) : null;

    /// <summary>The parameters that describe the request, with the values of the properties of the same names.</summary>
    private static IEnumerable<(ParameterInfo Parameter, object? Value)> GetMembers(object request) =>
        GetDescription(request.GetType())
            .Select(parameter => (parameter, request.GetType().GetProperty(parameter.Name!)!.GetValue(request)));

    /// <summary>The parameters of the record's primary constructor, which all have properties.</summary>
    private static ParameterInfo[] GetDescription(Type type) => type.GetConstructors()
        .Select(constructor => constructor.GetParameters())
        .Where(parameters => parameters.All(parameter => type.GetProperty(parameter.Name!) != null))
        .MaxBy(parameters => parameters.Length)!;

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Placeholder();
}
