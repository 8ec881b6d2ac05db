/*
 * Forwards each call unchanged to its provider; because IConfigProvider is covariant, a provider
 * of a derived type such as HalvorGameConfig fits the constructor.
 */
namespace Skirmish.Publisher.Configs;

public sealed class ConfigManager(IConfigProvider<TarnWrapperGameConfig> provider) : IConfigManager
{
    public TarnWrapperGameConfig GetConfig() => provider.GetConfig();
    public bool IsDebugUser() => provider.IsDebugUser();
    public string GetConfigVersion() => provider.GetConfigVersion();
    public string[] GetConfigVersions() => provider.GetConfigVersions();
    public void SetConfigVersion(string version) => provider.SetConfigVersion(version);
}
