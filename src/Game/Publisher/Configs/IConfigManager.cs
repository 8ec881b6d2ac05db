namespace Skirmish.Publisher.Configs;

public interface IConfigManager
{
    /// <summary>The application version followed by the player's segment.</summary>
    string GetConfigVersion();

    bool IsDebugUser();

    /// <summary>The versions that <see cref="SetConfigVersion"/> accepts; empty unless this is a debug user.</summary>
    string[] GetConfigVersions();

    void SetConfigVersion(string version);

    /// <summary>The current configuration, or a new default one before the SDK is initialized.</summary>
    TarnWrapperGameConfig GetConfig();
}
