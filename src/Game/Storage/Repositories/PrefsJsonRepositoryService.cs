using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Storage.Repositories;

/// Keeps each value as a preference of its own, under just its key.
public sealed class PrefsJsonRepositoryService(params IEnumerable<JsonConverter> converters) : IRepositoryService
{
    private readonly JsonSerializerSettings settings = new() { Converters = converters.ToList(), DateParseHandling = DateParseHandling.None };

    public void Save<T>(string key, T value) =>
        Host.Current.Preferences.SetText(key, Json.AsJsonStringUnsafe(value, Formatting.None));

    public T? Load<T>(string key) => JsonConvert.DeserializeObject<T>(Host.Current.Preferences.GetText(key), settings);

    public void Delete(string key) => Host.Current.Preferences.Delete(key);
}
