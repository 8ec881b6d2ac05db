namespace Skirmish.Publisher.Configs;

public interface IConfigManager
{
    /// Names the configuration in use, for reports.
    string GetConfigVersion();

    bool IsDebugUser();

    /// What developers can choose from.
    string[] GetConfigVersions();

    void SetConfigVersion(string version);

    /// The configuration at this moment. Before the kit has read it, one with its defaults.
    TarnWrapperGameConfig GetConfig();
}
