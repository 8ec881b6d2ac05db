namespace Skirmish.Publisher.Configs;

/// <summary>Loads the game configuration and its versions.</summary>
public interface IConfigProvider<out T> where T : TarnWrapperGameConfig
{
    T GetConfig();
    string GetConfigVersion();
    string[] GetConfigVersions();

    /// <exception cref="InvalidDataException">The version does not exist.</exception>
    void SetConfigVersion(string version);
    bool IsDebugUser();
}
