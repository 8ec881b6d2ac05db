namespace Skirmish.Storage.Configs;

/// <summary>Reads configuration sections as typed objects.</summary>
public interface IConfigDataService
{
    /// <summary>
    /// Parses the section on every call. Returns the raw JSON if <typeparamref name="T"/> is string, and the default value for an
    /// unknown key.
    /// </summary>
    T? Get<T>(string key);
}
