using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Skirmish.Backend.Services;

/// <summary>The address and key of a game server.</summary>
public sealed record ServerInfo(string? Scheme, string? Host, int Port, string? ServerKey)
{
    // The key must not reach the log.
    public override string ToString() => $"{Scheme}://{Host}:{Port}";
}

/// <summary>
/// A request whose response is a <typeparamref name="T"/>. Attributes on the class, its constructor parameters and its properties
/// describe the HTTP message.
/// </summary>
public abstract partial record HttpRequestBase<T> where T : HttpResponseBase, new()
{
    public ServerInfo? ServerInfo { get; private set; }
    public CancellationToken CancellationToken { get; private set; }

    /// <summary>Null for the services' own HTTP client.</summary>
    public IHttpAdapter? HttpAdapter { get; set; }

    /// <summary>Null for a request that must not be repeated.</summary>
    public IRetrySettings? RetrySettings { get; private set; }

    public ISessionRefreshProvider? SessionRefreshProvider { get; private set; }

    [Header("X-Serverkey")] public string? XServerKeyHeader => ServerInfo?.ServerKey;
    [Header("X-Appkey")] public string? XAppHeader => CorvaneAppInfo.Instance.AppKey is { Length: > 0 } appKey ? appKey : null;
    [Header("X-SDK-Version")] public string XSDKVersion => CorvaneAppInfo.Instance.SDKVersion;

    /// <summary>By default the path of the class's attribute, with the values of its members.</summary>
    public virtual string RelativePath => Placeholder().Replace(Description.Path, match =>
    {
        var segment = $"{GetType().GetProperty(match.Groups[1].Value)!.Read(this)}";
        // A URI drops these two segments, also if they are escaped.
        if (Uri.UnescapeDataString(segment) is "." or "..") throw new ArgumentException($"\"{segment}\" is no id.");
        // The URI escapes the other characters, but not those of an id that is escaped already.
        return segment.Replace("/", "%2F").Replace("\\", "%5C");
    });

    private HttpMethodAttribute Description => GetType().GetCustomAttributes<HttpMethodAttribute>(inherit: false).FirstOrDefault()
        ?? throw new ArgumentNullException(nameof(HttpMethod), "Http Method is not specified in the request");

    public void SetServerInfo(string? scheme, string? host, int port, string? ServerKey) =>
        ServerInfo = new ServerInfo(scheme, host, port, ServerKey);

    public void SetCancellationToken(CancellationToken token) => CancellationToken = token;

    public void SetRetrySettings(IRetrySettings? retrySettings) => RetrySettings = retrySettings;

    public void SetSessionRefreshProvider(ISessionRefreshProvider? sessionRefreshProvider) =>
        SessionRefreshProvider = sessionRefreshProvider;

    /// <summary>The HTTP method, such as GET.</summary>
    public string GetMethod() => Description.Method;

    /// <summary>Names and escaped values. A parameter without a value is not sent.</summary>
    public IEnumerable<KeyValuePair<string, string?>> GetQueryValues() =>
        RequestMembers.Find<QueryParameterAttribute>(GetType()).SelectMany(QueryNameValueSelector);

    /// <summary>Returns one parameter for a single value, and one for each element of a list.</summary>
    public IEnumerable<KeyValuePair<string, string?>> QueryNameValueSelector(PropertyInfo property)
    {
        var name = property.FindAttribute<QueryParameterAttribute>()?.Name ?? property.Name;
        var value = property.Read(this);
        return from item in value is IEnumerable list and not string ? list.Cast<object?>() : [value]
               let text = GetText(item)
               select KeyValuePair.Create(name, text == null ? null : Uri.EscapeDataString(text));
    }

    /// <summary>Only of public members. Omits null values.</summary>
    public IEnumerable<KeyValuePair<string, string>> GetCustomHeaders() =>
        from property in RequestMembers.Find<HeaderAttribute>(GetType())
        where property.GetMethod is { IsPublic: true }
        let text = GetText(property.Read(this))
        where text != null
        select KeyValuePair.Create(property.FindAttribute<HeaderAttribute>()!.HeaderName, text);

    /// <summary>The object that is serialized as the JSON body, or null for no body.</summary>
    public object? GetBody() => RequestMembers.Find<BodyParameterAttribute>(GetType()).FirstOrDefault()?.Read(this);

    /// <summary>Throws if the request must not be sent.</summary>
    public virtual void ValidateRequest() => RequestMembers.CheckRequired(this);

    // The members of some requests are secret.
    public sealed override string ToString() => GetType().Name;

    private static string? GetText(object? value) => value switch
    {
        null => null,
        bool flag => flag ? "true" : "false",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Placeholder();
}

/// <summary>A request whose reply has no content.</summary>
public abstract record HttpRequestBase : HttpRequestBase<HttpResponseBase>;

/// <summary>A request in the name of a logged-in player.</summary>
public abstract record HttpSessionRequest<T>(Session Session) : HttpRequestBase<T>
    where T : HttpResponseBase, new()
{
    [Header("Authorization")] public string BearerToken => $"Bearer {Session.AuthToken}";

    public async Task RefreshSession() => await SessionRefreshProvider!.Refresh(Session);
}

/// <summary>A session request whose reply has no content.</summary>
public abstract record HttpSessionRequest(Session Session) : HttpSessionRequest<HttpResponseBase>(Session);
