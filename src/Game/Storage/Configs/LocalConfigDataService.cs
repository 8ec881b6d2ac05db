using Newtonsoft.Json;

namespace Skirmish.Storage.Configs;

/// <summary>Reads sections from content files; the key is the asset key.</summary>
public sealed class LocalConfigDataService(params JsonConverter[] converters) : IConfigDataService
{
    public T? Get<T>(string key)
    {
        var text = Host.Current.Assets.Get<string>(key);
        return text is T rawText ? rawText : ContentJson.Deserialize<T>(key, text, converters);
    }
}
