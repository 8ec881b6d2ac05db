/*
 * Holds the settings that the cloud save service reads while it runs, with defaults that apply
 * until they are set.
 */
using Skirmish.Framework.Conditions;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>The settings of the cloud save. A startup step sets them from <see cref="CloudSaveRemoteConfig"/>.</summary>
public interface ICloudSaveConfig
{
    /// <summary>
    /// Regular uploads need both this and the retry delay above 0.
    /// </summary>
    double SaveToCloudDelay { get; set; }
    double SaveToCloudRetryDelay { get; set; }
    double AwaitTimeStart { get; set; }
    double AwaitTimeRepeat { get; set; }
    bool ActivateAfterPurchase { get; set; }
    ICondition[] ActivateConditions { get; set; }
    /// <summary>
    /// Initialize reads this once, so it must be set before then. The delays are read again at each
    /// check.
    /// </summary>
    IStorageSyncStrategy StorageStrategy { get; set; }
}

public sealed class CloudSaveConfig : ICloudSaveConfig
{
    public double SaveToCloudDelay { get; set; } = 300;
    public double SaveToCloudRetryDelay { get; set; } = 120;
    public double AwaitTimeStart { get; set; } = 5;
    public double AwaitTimeRepeat { get; set; } = 1;
    public bool ActivateAfterPurchase { get; set; } = true;
    public ICondition[] ActivateConditions { get; set; } = [];
    public IStorageSyncStrategy StorageStrategy { get; set; } = new LocalFirstStorageSyncStrategy();
}
