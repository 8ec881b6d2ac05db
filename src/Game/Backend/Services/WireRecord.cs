using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Skirmish.Backend.Services;

/// <summary>A record of the game server's JSON. Members without a name of their own are written in snake_case.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public abstract record WireRecord
{
    /// <summary>Date parsing is off, because it would rewrite texts that look like dates.</summary>
    public static JsonSerializerSettings Settings { get; } = new() { DateParseHandling = DateParseHandling.None };
}

/// <summary>Converts free-form JSON to the caller's type once, and returns the same object afterwards.</summary>
internal sealed class ConvertedJson
{
    private object? value;

    public T? As<T>(JToken? json, JsonSerializerSettings? settings) =>
        (T?)(value ??= json == null ? default : json.ToObject<T>(JsonSerializer.Create(settings)));

    public T? As<T>(string? json, JsonSerializerSettings? settings) =>
        (T?)(value ??= json == null ? default : JsonConvert.DeserializeObject<T>(json, settings ?? WireRecord.Settings));
}
