using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Storage.Repositories;

/// <summary>Stores each value as JSON in its own preference, without a key prefix.</summary>
public sealed class PrefsJsonRepositoryService(params IEnumerable<JsonConverter> converters) : IRepositoryService
{
    // Writes the version too; without it every load would repeat the migration steps.
    private readonly JsonSerializerSettings writeSettings = new()
    {
        Converters = [new JsonVersioningConverter()],
        NullValueHandling = NullValueHandling.Ignore,
    };

    private readonly JsonSerializerSettings readSettings = new()
    {
        Converters = [.. converters, new JsonVersioningConverter()],
        DateParseHandling = DateParseHandling.None,
    };

    public void Save<T>(string key, T value) =>
        Host.Current.Preferences.SetString(key, JsonConvert.SerializeObject(value, writeSettings));

    /// <summary>A damaged value counts as missing.</summary>
    public T? Load<T>(string key)
    {
        try { return JsonConvert.DeserializeObject<T>(Host.Current.Preferences.GetString(key), readSettings); }
        catch (JsonException) { return default; }
    }

    public void Delete(string key) => Host.Current.Preferences.Delete(key);
}
