/*
 * Copies the remote cloud save settings into the shared ICloudSaveConfig object. It changes that
 * object in place, so services that already hold it can see the new values.
 */
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Data;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Startup;
using Skirmish.Storage;
using Skirmish.Storage.Configs;

namespace Skirmish.App.Steps;

/// <summary>
/// Sets the cloud save's settings. The services that use them are created before the remote configuration arrives.
/// </summary>
public sealed class CloudSaveInitializable(ICloudSaveConfig cloudSaveConfig, IConfigDataService configService)
    : IBeforeInitializableAsync
{
    public Task Initialize()
    {
        // Without a remote entry, the defaults of CloudSaveRemoteConfig are used, so the settings
        // below are overwritten in either case.
        var remote = configService.GetOrDefault<CloudSaveRemoteConfig>(Constants.ConfigConstants.CLOUD_SAVE_CONFIG)
            ?? new CloudSaveRemoteConfig();
        cloudSaveConfig.ActivateAfterPurchase = remote.ActivateAfterPurchase;
        cloudSaveConfig.ActivateConditions = remote.ActivateConditions;
        cloudSaveConfig.SaveToCloudDelay = remote.SaveToCloudDelay;
        cloudSaveConfig.SaveToCloudRetryDelay = remote.SaveToCloudRetryDelay;
        cloudSaveConfig.AwaitTimeStart = remote.AwaitTimeStart;
        cloudSaveConfig.AwaitTimeRepeat = remote.AwaitTimeRepeat;
        cloudSaveConfig.StorageStrategy = GetStrategy(remote.StrategyType);
        DevLog.Log(StartupStep.Tag, $"Set CloudSave configs {nameof(CloudSaveInitializable)}");
        return Task.CompletedTask;
    }

    /// <summary>
    /// Only an exact, case-sensitive match with LocalFirst selects the local-first strategy. A
    /// null, empty or unknown type gives the local-only one.
    /// </summary>
    private static IStorageSyncStrategy GetStrategy(string type) =>
        type == CloudSaveRemoteConfig.LocalFirst ? new LocalFirstStorageSyncStrategy() : new LocalOnlyStorageSyncStrategy();
}
