/*
 * Serves the configuration and its versions directly from the SDK and caches nothing, so each call
 * reads the current values.
 */
using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Configs;

public sealed class ConfigControllerHalvor : IConfigProvider<HalvorGameConfig>
{
    private static DebugService DebugService => HvManager.Instance.DebugService;

    public HalvorGameConfig GetConfig() => Halvor.gameConfig;
    /// <summary>
    /// Segment 3 turns version "1.4" into "1.4.3"; without a remote segment the suffix is 0.
    /// </summary>
    public string GetConfigVersion() => $"{Halvor.runtimeInfo.version}.{Halvor.remoteConfig?.runtime?.segment ?? 0}";
    public string[] GetConfigVersions() => [.. DebugService.VersionList.Select(entry => entry.version)];

    public void SetConfigVersion(string version)
    {
        // Checked first, so an unknown version throws before the SDK is asked to switch.
        if (!GetConfigVersions().Contains(version)) throw new InvalidDataException("Version not found: " + version);
        DebugService.ChangeConfigVersion(version);
    }

    public bool IsDebugUser() => Halvor.IsDebugUser();
}
