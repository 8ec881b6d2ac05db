using Newtonsoft.Json;
using Skirmish.Engine.Device;

namespace Skirmish.Backend.Services;

/// <summary>The server's response to a request.</summary>
public class HttpResponseBase
{
    public HttpResponseBase() { }

    public HttpResponseBase(WebReply response) => Message = response;

    /// <summary>What the HTTP client received. Its body is empty after <see cref="DeconstructMessageAsync"/>.</summary>
    public WebReply? Message { get; set; }

    /// <summary>The body of the message.</summary>
    public string Content { get; private set; } = "";

    /// <summary>Reads the message on a worker thread, because it can contain the whole progress.</summary>
    public virtual Task DeconstructMessageAsync() => Task.Run(() =>
    {
        Content = Message!.Text;
        Message = Message with { Body = [] };
    });
}

/// <summary>A response whose body is read as <typeparamref name="T"/>.</summary>
public class HttpResponseBase<T> : HttpResponseBase
{
    /// <summary>The default value, usually null, if the body is empty or JSON null.</summary>
    public T Result { get; protected set; } = default!;

    /// <inheritdoc/>
    /// <exception cref="JsonException">The body has another format.</exception>
    public override Task DeconstructMessageAsync() => Task.Run(async () =>
    {
        await base.DeconstructMessageAsync();
        Result = typeof(T) == typeof(string) ? (T)(object)Content : Parse();
    });

    private T Parse()
    {
        // The JSON reader refuses null for a value type.
        if (Content.AsSpan().Trim() is "" or "null") return default!;
        try { return JsonConvert.DeserializeObject<T>(Content, WireRecord.Settings)!; }
        catch (JsonException error)
        {
            // The original message can contain parts of the reply, which must not reach the log.
            var message = $"{GetType().Name} cannot be read.";
            throw error is JsonReaderException ? new JsonReaderException(message) : new JsonSerializationException(message);
        }
    }
}
