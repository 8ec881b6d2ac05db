/*
 * Holds one configuration object with default values and returns that same instance on each call,
 * so a change by one caller is visible to the others.
 */
using Skirmish.Publisher.Configs;

namespace Skirmish.Publisher.Mocks;

/// <summary>Provides the default configuration.</summary>
public sealed class ConfigProviderMock : IConfigProvider<TarnWrapperGameConfig>
{
    private const string DefaultVersion = "1.0.0.0";

    private readonly TarnWrapperGameConfig config = new();
    private string version = DefaultVersion;

    public TarnWrapperGameConfig GetConfig() => config;
    public string GetConfigVersion() => version;
    public string[] GetConfigVersions() => [DefaultVersion];
    /// <summary>
    /// Changes only the reported version; the configuration stays the same.
    /// </summary>
    public void SetConfigVersion(string version) => this.version = version;
    public bool IsDebugUser() => false;
}
