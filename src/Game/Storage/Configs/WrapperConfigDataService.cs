/*
 * Finds a section by reflection: the key must be the exact name of a public field of
 * TarnWrapperGameConfig.
 */
using Newtonsoft.Json;
using Skirmish.Publisher;
using Skirmish.Publisher.Configs;

namespace Skirmish.Storage.Configs;

/// <summary>Reads sections from the publisher SDK's current configuration.</summary>
public sealed class WrapperConfigDataService(params JsonConverter[] converters) : IConfigDataService
{
    /// <summary>
    /// The case order matters: T is tested before string, so a request for string returns the JSON
    /// unparsed.
    /// </summary>
    public T? Get<T>(string key) =>
        typeof(TarnWrapperGameConfig).GetField(key)?.GetValue(TarnWrapper.ConfigManager.GetConfig()) switch
        {
            null => default,
            T value => value,
            string json => ContentJson.Deserialize<T>($"config/{key}.json", json, converters),
            var value => throw new InvalidCastException($"\"{key}\" is {value}, not a {typeof(T).Name}."),
        };
}
