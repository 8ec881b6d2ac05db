using System.Collections;
using System.Net.Http.Headers;
using System.Text;

namespace Skirmish.Backend.Services;

/// <summary>An HTTP message that can be read back as text.</summary>
public interface IHttpRequestMessage : IDisposable
{
    /// <summary>The same message for the engine's HTTP client.</summary>
    HttpRequestMessage Message { get; }

    Uri? RequestUri { get; set; }
    string Method { get; set; }

    /// <summary>JSON, or null for a message without a body.</summary>
    string? Body { get; set; }

    /// <summary>Without the headers that every message has.</summary>
    HttpHeaderList Headers { get; }
}

/// <summary>The headers of a message in the order in which they were added.</summary>
public sealed class HttpHeaderList(HttpRequestHeaders messageHeaders) : IEnumerable<KeyValuePair<string, string>>
{
    private readonly List<KeyValuePair<string, string>> headers = [];

    public void Add(string name, string value)
    {
        try { messageHeaders.Add(name, value); }
        // The original message may contain the value, which can be a secret.
        catch (FormatException) { throw new FormatException($"The header {name} has an invalid value."); }
        headers.Add(KeyValuePair.Create(name, value));
    }

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => headers.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <inheritdoc cref="IHttpRequestMessage"/>
public sealed class CrvHttpRequestMessage : IHttpRequestMessage
{
    public CrvHttpRequestMessage()
    {
        Message.Headers.Accept.Add(new MediaTypeWithQualityHeaderValue("application/json"));
        foreach (var encoding in new[] { "gzip", "deflate" })
            Message.Headers.AcceptEncoding.Add(new StringWithQualityHeaderValue(encoding));
        Headers = new HttpHeaderList(Message.Headers);
    }

    public HttpRequestMessage Message { get; } = new();
    public HttpHeaderList Headers { get; }

    public Uri? RequestUri
    {
        get => Message.RequestUri;
        set => Message.RequestUri = value;
    }

    public string Method
    {
        get => Message.Method.Method;
        set => Message.Method = new HttpMethod(value);
    }

    public string? Body
    {
        get;
        set
        {
            field = value;
            Message.Content = value == null ? null : new ByteArrayContent(Encoding.UTF8.GetBytes(value));
        }
    }

    public void Dispose() => Message.Dispose();
}
