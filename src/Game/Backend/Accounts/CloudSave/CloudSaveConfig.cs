using Skirmish.Framework.Conditions;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>The settings of the cloud save. A startup step sets them from <see cref="CloudSaveRemoteConfig"/>.</summary>
public interface ICloudSaveConfig
{
    double SaveToCloudDelay { get; set; }
    double SaveToCloudRetryDelay { get; set; }
    double AwaitTimeStart { get; set; }
    double AwaitTimeRepeat { get; set; }
    bool ActivateAfterPurchase { get; set; }
    ICondition[] ActivateConditions { get; set; }
    IStorageSyncStrategy StorageStrategy { get; set; }
}

public sealed class CloudSaveConfig : ICloudSaveConfig
{
    public double SaveToCloudDelay { get; set; }
    public double SaveToCloudRetryDelay { get; set; }
    public double AwaitTimeStart { get; set; }
    public double AwaitTimeRepeat { get; set; }
    public bool ActivateAfterPurchase { get; set; }
    public ICondition[] ActivateConditions { get; set; } = [];
    public IStorageSyncStrategy StorageStrategy { get; set; } = new LocalFirstStorageSyncStrategy();
}
