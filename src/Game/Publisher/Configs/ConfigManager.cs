using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Configs;

public sealed class ConfigManager : IConfigManager
{
    public TarnWrapperGameConfig GetConfig() => Halvor.gameConfig;
    public bool IsDebugUser() => Halvor.IsDebugUser();

    /// <summary>The application version followed by the player's segment.</summary>
    public string GetConfigVersion() => $"{Halvor.runtimeInfo.version}.{Halvor.remoteConfig?.runtime?.segment ?? 0}";

    public string[] GetConfigVersions() => Halvor.GetConfigVersions();

    public void SetConfigVersion(string version)
    {
        if (!GetConfigVersions().Contains(version)) throw new InvalidDataException("Version not found: " + version);
        Halvor.ChangeConfigVersion(version);
    }
}
