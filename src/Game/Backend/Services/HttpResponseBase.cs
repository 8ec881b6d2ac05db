using Newtonsoft.Json;

namespace Skirmish.Backend.Services;

/// <summary>The server's response to a request.</summary>
public class HttpResponseBase
{
    public string Content { get; set; } = "";

    /// <exception cref="CrvException">The response has another format.</exception>
    public virtual Task DeconstructMessageAsync(CancellationToken canceller) => Task.CompletedTask;
}

/// <summary>A response whose body is read as <typeparamref name="T"/>.</summary>
public abstract class HttpResponseBase<T> : HttpResponseBase
{
    /// <summary>Valid after <see cref="DeconstructMessageAsync"/>.</summary>
    public T Result { get; protected set; } = default!;

    /// <summary>Whether JSON null is a valid answer.</summary>
    protected virtual bool AllowsNull => false;

    /// <summary>Parses the body on a worker thread, because it can contain the whole progress.</summary>
    public override async Task DeconstructMessageAsync(CancellationToken canceller) =>
        Result = await Task.Run(Parse, canceller);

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
