namespace Skirmish.Backend.Services;

/// <summary>
/// The verb and path of a request class. {Name} in the path inserts that member, escaped as one segment. A path that does not
/// start with v2 belongs to the publisher's services, below "api" and the app key.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public abstract class HttpMethodAttribute(HttpMethod method, string path) : Attribute
{
    public HttpMethod Method => method;
    public string Path => path;
}

public sealed class HttpGetAttribute(string path) : HttpMethodAttribute(HttpMethod.Get, path);
public sealed class HttpPostAttribute(string path) : HttpMethodAttribute(HttpMethod.Post, path);
public sealed class HttpPutAttribute(string path) : HttpMethodAttribute(HttpMethod.Put, path);
public sealed class HttpPatchAttribute(string path) : HttpMethodAttribute(HttpMethod.Patch, path);
public sealed class HttpDeleteAttribute(string path) : HttpMethodAttribute(HttpMethod.Delete, path);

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
