using System.ComponentModel;
using Newtonsoft.Json;
using Skirmish.Publisher.Kit;

namespace Skirmish.Storage;

/// <summary>
/// The upload that a save belongs to. One record is stored on the device, another with the cloud save.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class StorageSyncMetadata(string? key = null, string? collection = null)
    : IStorageData<StorageSyncMetadata>, IStorageMetadata
{
    public Action<IStorageData>? Loaded;

    public event PropertyChangedEventHandler? PropertyChanged;

    public string Key { get; } = key ?? nameof(StorageSyncMetadata).ToSnakeCase();
    public string Collection { get; } = collection ?? nameof(StorageSyncMetadata);

    [JsonProperty("lastSync")] public long LastSync { get; set => Set(ref field, value, nameof(LastSync)); }

    [JsonProperty("lastDeviceId")]
    public string LastDeviceId { get; set => Set(ref field, value, nameof(LastDeviceId)); } = "";

    [JsonProperty("currentAppVersion")]
    public string CurrentAppVersion { get; set => Set(ref field, value, nameof(CurrentAppVersion)); } = "";

    /// <summary>
    /// The <see cref="LastSync"/> of the latest upload that has started and may have reached the server, or 0. Stored on the
    /// device only.
    /// </summary>
    [JsonProperty("pendingSync", DefaultValueHandling = DefaultValueHandling.Ignore)]
    public long PendingSync { get; set => Set(ref field, value, nameof(PendingSync)); }

    /// <summary>The <see cref="LastSync"/> of the first upload whose outcome is unknown, if there are several.</summary>
    [JsonProperty("pendingSince", DefaultValueHandling = DefaultValueHandling.Ignore)]
    public long PendingSince { get; set => Set(ref field, value, nameof(PendingSince)); }

    public void Load(StorageSyncMetadata data)
    {
        (LastSync, LastDeviceId, CurrentAppVersion) = (data.LastSync, data.LastDeviceId, data.CurrentAppVersion);
        (PendingSync, PendingSince) = (data.PendingSync, data.PendingSince);
        Loaded?.Invoke(this);
    }

    /// <summary>Records a sync of this device and game version.</summary>
    /// <param name="lastSync">Unix time in seconds.</param>
    public void Update(long lastSync)
    {
        LastSync = lastSync;
        LastDeviceId = Host.Current.DeviceInfo.Id;
        CurrentAppVersion = Halvor.runtimeInfo.version;
    }

    public bool Less(IStorageMetadata value) => LastSync < value.LastSync;

    public override string ToString() =>
        $"lastSync: {LastSync}, lastDeviceId: {LastDeviceId}, currentAppVersion: {CurrentAppVersion}";

    private void Set<T>(ref T field, T value, string name)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        PropertyChanged?.Invoke(this, new PropertyChangedEventArgs(name));
    }
}
