using Newtonsoft.Json;

namespace Skirmish.Storage.Configs;

/// Reads sections from files that come with the game.
public sealed class LocalConfigDataService(params JsonConverter[] converters) : IConfigDataService
{
    public T? Get<T>(string key)
    {
        var text = Host.Current.Assets.Get<string>(key);
        return text is T wanted ? wanted : ContentJson.Deserialize<T>(key, text, converters);
    }
}
