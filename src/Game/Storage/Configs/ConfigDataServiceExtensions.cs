namespace Skirmish.Storage.Configs;

public static class ConfigDataServiceExtensions
{
    /// <summary>For sections the game can run without: logs a broken section and returns the default value.</summary>
    public static T? GetOrDefault<T>(this IConfigDataService service, string key)
    {
        try { return service.Get<T>(key); }
        catch (AssetException error)
        {
            Host.Current.Log.Exception(error);
            return default;
        }
    }

    /// <summary>Reads a section without which no battle can run.</summary>
    /// <exception cref="AssetException">The section is invalid or null.</exception>
    public static T GetRequired<T>(this IConfigDataService service, string key) where T : class =>
        service.Get<T>(key) ?? throw new AssetException($"\"config/{key}.json\" is empty.");
}
