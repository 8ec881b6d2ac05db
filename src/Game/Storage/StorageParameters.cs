using Newtonsoft.Json;
using Skirmish.Framework.Parameters;

namespace Skirmish.Storage;

public sealed record LocalStorageProviderParameter(IStorageProvider value) : IParameter;

public sealed record CloudProviderStorageParameter(IStorageProvider cloudStorageProvider) : IParameter;

/// <summary>Completes when the services have read their records. Nothing is uploaded before.</summary>
public sealed record AwaitReadingParameter(Func<Task> value) : IParameter;

/// <summary>The key of the <see cref="IStorageMetadata"/> record.</summary>
public sealed record MetadataKeyParameter(string value) : IParameter;

public sealed record MetadataCollectionParameter(string value) : IParameter;

/// <summary>The player chose the cloud save.</summary>
/// <param name="IsProgressStored">Whether the account that the player has left contains the progress on this device.</param>
public sealed record CloudSyncSelectedParameter(bool IsProgressStored = false) : IParameter;

/// <summary>The player chose the local save.</summary>
/// <param name="ReplacedVersion">The <see cref="IStorageMetadata.Version"/> of the cloud save that the player has seen. If the
/// cloud has another one by now, the player is asked again. Null accepts any.</param>
public sealed record LocalSyncSelectedParameter(string? ReplacedVersion = null) : IParameter;

/// <summary>
/// Lets the cloud save replace the progress on this device if it only continues it, as after playing on another computer.
/// Otherwise the player is asked.
/// </summary>
public sealed record ContinueCloudSaveParameter : IParameter;

/// <summary>
/// The current log-in. If passed to the initialization, it becomes the owner of a save that has none, as in older versions.
/// </summary>
public sealed record SaveOwnerParameter(SaveOwner value) : IParameter;

/// <summary>The layout of saves, which decides what an older one needs at the next start.</summary>
/// <param name="key">The preference with the layout of the save on the device.</param>
/// <param name="current">The latest layout that this game can read.</param>
public sealed record DataVersionParameter(string key, int current) : IParameter;

/// <summary>Repeats the activation even if sync is already active.</summary>
public sealed record ForceSyncActivationParameter : IParameter;

/// <summary>The maximum time to await sync activation, in seconds.</summary>
public sealed record AwaitMaxTimeParameter(float value) : IParameter;

/// <summary>Serializer settings for records. Reading uses the writing settings unless given its own.</summary>
public sealed class JsonSerializerSettingsParameter(
    JsonSerializerSettings settingsSerializing, JsonSerializerSettings? settingsDeserializing = null)
    : IParameter
{
    public JsonSerializerSettings SettingsSerializing { get; } = settingsSerializing;
    public JsonSerializerSettings SettingsDeserializing { get; } = settingsDeserializing ?? settingsSerializing;
}
