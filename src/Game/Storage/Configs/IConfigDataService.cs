namespace Skirmish.Storage.Configs;

/// Reads the configuration's sections, each as the record that its feature wants.
public interface IConfigDataService
{
    /// Anew at every call. The text of a section as it stands if text is asked for; nothing if there is no such section.
    T? Get<T>(string key);
}
