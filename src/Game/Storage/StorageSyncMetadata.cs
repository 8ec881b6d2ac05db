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
    /// <summary>The <see cref="Version"/> of a record that the cloud does not have.</summary>
    public const string NoVersion = "*";

    public Action<IStorageData>? Loaded;

    public event PropertyChangedEventHandler? PropertyChanged;

    public string Key { get; } = key ?? nameof(StorageSyncMetadata).ToSnakeCase();
    public string Collection { get; } = collection ?? nameof(StorageSyncMetadata);

    [JsonProperty("lastSync")] public long LastSync { get; set => Set(ref field, value, nameof(LastSync)); }

    /// <summary>
    /// A random id of the upload and its repetitions. The device's id would not tell profiles on one computer apart, nor copies
    /// of a profile.
    /// </summary>
    [JsonProperty("lastDeviceId")]
    public string LastDeviceId { get; set => Set(ref field, value, nameof(LastDeviceId)); } = "";

    [JsonProperty("currentAppVersion")]
    public string CurrentAppVersion { get; set => Set(ref field, value, nameof(CurrentAppVersion)); } = "";

    /// <summary>
    /// The layout of the records. Null on the device, which has it in the preferences, and in cloud saves of older versions.
    /// </summary>
    [JsonProperty("data_version", DefaultValueHandling = DefaultValueHandling.Ignore)]
    public long? DataVersion { get; set => Set(ref field, value, nameof(DataVersion)); }

    [JsonProperty("branch", NullValueHandling = NullValueHandling.Ignore)]
    public string? Branch { get; set => Set(ref field, value, nameof(Branch)); }

    public string Version { get; set; } = NoVersion;

    /// <summary>Whether the cloud has this record.</summary>
    public bool Exists => Version != NoVersion;

    /// <summary>
    /// The <see cref="LastSync"/> of the latest upload that has started and may have reached the server, or 0. Stored on the
    /// device only.
    /// </summary>
    [JsonProperty("pendingSync", DefaultValueHandling = DefaultValueHandling.Ignore)]
    public long PendingSync { get; set => Set(ref field, value, nameof(PendingSync)); }

    /// <summary>The <see cref="LastSync"/> of the first upload whose outcome is unknown, if there are several.</summary>
    [JsonProperty("pendingSince", DefaultValueHandling = DefaultValueHandling.Ignore)]
    public long PendingSince { get; set => Set(ref field, value, nameof(PendingSince)); }

    /// <summary>
    /// The <see cref="LastDeviceId"/> of these uploads. Null if an older version started them, which used the device's id.
    /// </summary>
    [JsonProperty("pendingId", DefaultValueHandling = DefaultValueHandling.Ignore)]
    public string? PendingId { get; set => Set(ref field, value, nameof(PendingId)); }

    /// <summary>Stored on the device only.</summary>
    [JsonProperty("owner", NullValueHandling = NullValueHandling.Ignore)]
    public SaveOwner? Owner { get; set => Set(ref field, value, nameof(Owner)); }

    /// <summary>
    /// The hash of the records that the cloud has confirmed last. Empty if the player has kept this save in place of that in the
    /// cloud and it is not uploaded yet, or if the cloud may have lost it; null if an older version of the game has uploaded it.
    /// Stored on the device only.
    /// </summary>
    [JsonProperty("uploadedHash", NullValueHandling = NullValueHandling.Ignore)]
    public string? UploadedHash { get; set => Set(ref field, value, nameof(UploadedHash)); }

    /// <summary>
    /// The hash of the records after the last change by time alone, or of an upload that the cloud may have lost. Null if there
    /// was neither since the last upload. Stored on the device only.
    /// </summary>
    [JsonProperty("acceptedHash", NullValueHandling = NullValueHandling.Ignore)]
    public string? AcceptedHash { get; set => Set(ref field, value, nameof(AcceptedHash)); }

    /// <summary>Whether the cloud has received this progress, perhaps in an older state.</summary>
    public bool IsUploaded => LastSync > 0 && UploadedHash != "";

    public void Load(StorageSyncMetadata data)
    {
        (LastSync, LastDeviceId, CurrentAppVersion) = (data.LastSync, data.LastDeviceId, data.CurrentAppVersion);
        (PendingSync, PendingSince, PendingId) = (data.PendingSync, data.PendingSince, data.PendingId);
        (DataVersion, Version, Branch) = (data.DataVersion, data.Version, data.Branch);
        (Owner, UploadedHash, AcceptedHash) = (data.Owner, data.UploadedHash, data.AcceptedHash);
        Loaded?.Invoke(this);
    }

    /// <summary>Records an upload of this game version.</summary>
    /// <param name="lastSync">Unix time in seconds.</param>
    /// <param name="deviceId">The <see cref="LastDeviceId"/>.</param>
    public void Update(long lastSync, string deviceId)
    {
        LastSync = lastSync;
        LastDeviceId = deviceId;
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
