using Newtonsoft.Json;

namespace Skirmish.Backend.Services;

/// <summary>The server's response to a request.</summary>
public sealed class HttpResponseBase<T>(string content)
{
    public string Content => content;

    /// <summary>Valid after <see cref="DeconstructMessageAsync"/>.</summary>
    public T Result { get; private set; } = default!;

    /// <summary>Parses the body on a worker thread, because it can contain the whole progress.</summary>
    /// <exception cref="CrvException">The response has another format.</exception>
    public async Task DeconstructMessageAsync(HttpRequestBase<T> request) =>
        Result = await Task.Run(() => Parse(request), request.CancellationToken);

    private T Parse(HttpRequestBase<T> request)
    {
        if (typeof(T) == typeof(EmptyReply)) return (T)(object)new EmptyReply();
        if (typeof(T) == typeof(string)) return (T)(object)content;
        try
        {
            var result = JsonConvert.DeserializeObject<T>(content, WireRecord.Settings);
            return result != null || request.AllowsNullReply ? result! : throw new JsonException("The reply is empty.");
        }
        // The message of the original exception may contain parts of the reply.
        catch (JsonException) { throw new CrvException($"The reply to {request} cannot be read."); }
    }
}
