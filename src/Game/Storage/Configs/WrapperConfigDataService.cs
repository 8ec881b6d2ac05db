using Newtonsoft.Json;
using Skirmish.Publisher;
using Skirmish.Publisher.Configs;

namespace Skirmish.Storage.Configs;

/// Reads from the configuration that the publisher's kit holds at the moment.
public sealed class WrapperConfigDataService(params JsonConverter[] converters) : IConfigDataService
{
    public T? Get<T>(string key) =>
        typeof(TarnWrapperGameConfig).GetField(key)?.GetValue(TarnWrapper.ConfigManager.GetConfig()) switch
        {
            null => default,
            T value => value,
            string json => ContentJson.Deserialize<T>($"config/{key}.json", json, converters),
            var value => throw new InvalidCastException($"\"{key}\" is {value} and no {typeof(T).Name}."),
        };
}
