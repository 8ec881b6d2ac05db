namespace Skirmish.Publisher.Kit;

/// <summary>Lets debug users play another version of the configuration.</summary>
internal sealed class DebugService
{
    private const string VersionKey = "halvor.config_version";

    private HalvorVersionDTO[] downloadedVersions = [];

    /// <summary>The versions in the content folder and on the configuration service; empty unless this is a debug user.</summary>
    public HalvorVersionDTO[] VersionList => !Halvor.IsDebugUser() ? []
        : [.. ConfigFiles.Versions.Select(version => new HalvorVersionDTO(version)), .. downloadedVersions];

    public string SelectedVersion =>
        Host.Current.Preferences.GetString(VersionKey) is var selected && VersionList.Any(entry => entry.version == selected)
            ? selected : ConfigFiles.DefaultVersion;

    public async Task DownloadVersionList() => downloadedVersions = await ConfigService.DownloadVersionList();

    /// <summary>Reloads the configuration, a remote version in the background. The choice persists across runs.</summary>
    public void ChangeConfigVersion(string version)
    {
        Host.Current.Preferences.SetString(VersionKey, version);
        if (downloadedVersions.Any(entry => entry.version == version)) ChangeRemoteVersion(version).Forget();
        else if (Halvor.isInitialized) HvManager.Instance.LoadGameConfig();
    }

    private static async Task ChangeRemoteVersion(string version)
    {
        await ConfigService.ChangeConfigVersion(version);
        await HvManager.Instance.DownloadRemoteConfig();
    }
}
