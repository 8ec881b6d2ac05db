namespace Skirmish.Backend.Services;

/// <summary>
/// The HTTP method and path of a request class. {Name} in the path inserts that member as one segment, which may be escaped
/// already. A path that does not start with v2 belongs to the publisher's services, below "api" and the app key. A class can
/// override <see cref="HttpRequestBase{T}.RelativePath"/> instead.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public abstract class HttpMethodAttribute(string method, string path) : Attribute
{
    public string Method => method;
    public string Path => path;
}

public sealed class HttpGetAttribute(string path = "") : HttpMethodAttribute("GET", path);
public sealed class HttpPostAttribute(string path = "") : HttpMethodAttribute("POST", path);
public sealed class HttpPutAttribute(string path = "") : HttpMethodAttribute("PUT", path);
public sealed class HttpPatchAttribute(string path = "") : HttpMethodAttribute("PATCH", path);
public sealed class HttpDeleteAttribute(string path = "") : HttpMethodAttribute("DELETE", path);

/// <summary>A query parameter. A null or empty value is not sent; a list is sent as one parameter for each element.</summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Property)]
public sealed class QueryParameterAttribute(string? name = null) : Attribute
{
    /// <summary>If null, the name of the member is used.</summary>
    public string? Name => name;
}

/// <summary>A header, which is not sent without a value.</summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Property)]
public sealed class HeaderAttribute(string headerName) : Attribute
{
    public string HeaderName => headerName;
}

/// <summary>What is sent as the JSON body. Without a value, the message has none.</summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Property)]
public sealed class BodyParameterAttribute : Attribute;

/// <summary>The request is refused while this member is null or an empty text.</summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Property)]
public sealed class RequiredAttribute : Attribute;
