using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Configs;

public sealed class ConfigManager : IConfigManager
{
    public TarnWrapperGameConfig GetConfig() => Halvor.gameConfig;
    public bool IsDebugUser() => Halvor.IsDebugUser();

    /// The program's version, and which part of all players this one belongs to: there is only one part here.
    public string GetConfigVersion() => $"{Halvor.runtimeInfo.version}.0";

    public string[] GetConfigVersions() => Halvor.GetConfigVersions();

    public void SetConfigVersion(string version)
    {
        if (!GetConfigVersions().Contains(version)) throw new InvalidDataException("Version not found: " + version);
        Halvor.ChangeConfigVersion(version);
    }
}
