using Newtonsoft.Json;
using Skirmish.Engine.Device;

namespace Skirmish.Backend.Services;

/// <summary>The server's response to a request.</summary>
public class HttpResponseBase
{
    /// <summary>What the HTTP client received. Its body is empty after <see cref="DeconstructMessageAsync"/>.</summary>
    public WebReply? Message { get; set; }

    /// <summary>The body of the message.</summary>
    public string Content { get; private set; } = "";

    /// <summary>Reads the message on a worker thread, because it can contain the whole progress.</summary>
    /// <exception cref="CrvException">The response has another format.</exception>
    public virtual Task DeconstructMessageAsync(CancellationToken canceller) => Task.Run(ReadMessage, canceller);

    private protected virtual void ReadMessage()
    {
        Content = Message!.Text;
        Message = Message with { Body = [] };
    }
}

/// <summary>A response whose body is read as <typeparamref name="T"/>.</summary>
public abstract class HttpResponseBase<T> : HttpResponseBase
{
    /// <summary>Valid after <see cref="HttpResponseBase.DeconstructMessageAsync"/>.</summary>
    public T Result { get; protected set; } = default!;

    /// <summary>Whether JSON null is a valid answer.</summary>
    protected virtual bool AllowsNull => false;

    private protected override void ReadMessage()
    {
        base.ReadMessage();
        Result = Parse();
    }

    private T Parse()
    {
        if (typeof(T) == typeof(string)) return (T)(object)Content;
        try
        {
            var result = JsonConvert.DeserializeObject<T>(Content, WireRecord.ReadSettings);
            return result != null || AllowsNull ? result! : throw new JsonException("The reply is empty.");
        }
        // The message of the original exception may contain parts of the reply.
        catch (JsonException) { throw new CrvException($"{GetType().Name} cannot be read."); }
    }
}
