/*
 * Downloads the configuration once at construction and writes its game_settings over the defaults,
 * so GetConfig returns that state for the life of the object. The methods for listing and changing
 * versions send requests of their own. LocalizationProviderMockHalvor also calls Download, to read
 * the texts from the same kind of document.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Kit;
using Skirmish.Publisher.Tools;

namespace Skirmish.Publisher.Mocks;

/// <summary>
/// Downloads the configuration of the publisher's service without the SDK, and blocks until it has arrived. Offline it uses the
/// copy in the content folder.
/// </summary>
public sealed class ConfigProviderMockHalvor : IConfigProvider<TarnWrapperGameConfig>
{
    private const int DownloadAttempts = 1;

    private readonly TarnWrapperGameConfig config = new();
    /// <summary>
    /// Initializers run before the constructor's body, so the download has ended, or thrown, before
    /// ApplyTo needs the result.
    /// </summary>
    private readonly RemoteConfig remoteConfig = Download().ToObject<RemoteConfig>()!;

    public ConfigProviderMockHalvor() => remoteConfig.ApplyTo(config);

    private static string AppKey => GameSettings.Current.AppKey;

    public TarnWrapperGameConfig GetConfig() => config;
    public string GetConfigVersion() => $"{Halvor.runtimeInfo.version}.{remoteConfig.runtime?.segment ?? 0}";

    public string[] GetConfigVersions()
    {
        WebRequestExtensions.TryDownloadData($"{GameSettings.Current.ConfigUrl}debug/configs/{AppKey}", out var json, out _);
        return [.. JsonExtensions.DeserializeSafe<HalvorVersionsDTO>(json)?.versions.Select(entry => entry.version) ?? []];
    }

    /// <summary>
    /// Asks the service for another version and blocks until it answers. The configuration already
    /// held here does not change.
    /// </summary>
    public void SetConfigVersion(string version)
    {
        try
        {
            using var request = ConfigService.ChangeVersionRequest(AppKey, version);
            using var response = Host.Current.Web.Client.SendAsync(request).WaitSync();
            // Turns an error status into an HttpRequestException, so that a refusal reaches the
            // caller as InvalidDataException, just like a lost connection or a timeout.
            response.EnsureSuccessStatusCode();
        }
        catch (Exception error) when (error is HttpRequestException or InvalidOperationException or OperationCanceledException)
        {
            throw new InvalidDataException("Failed to set config version", error);
        }
    }

    public bool IsDebugUser() => GameSettings.Current.IsDebugUser;

    /// <exception cref="InvalidDataException">Neither the service nor the content folder has a configuration.</exception>
    internal static JObject Download()
    {
        // An answer that arrives but yields no JSON object counts as a failure too, and leads to
        // the local copy.
        if (WebRequestExtensions.TryDownloadConfig(AppKey, HvManager.Version, DownloadAttempts, out var json, out _)
            && JsonExtensions.ParseSafe(json) is { } received) return received;
        // The name contains the key and the version, so a copy saved for another version is not
        // found.
        Host.Current.Assets.TryGet<string>($"halvor_{AppKey}_{Halvor.runtimeInfo.version}.json", out json);
        return JsonExtensions.ParseSafe(json) ?? throw new InvalidDataException("Failed to get local and remote config");
    }
}
