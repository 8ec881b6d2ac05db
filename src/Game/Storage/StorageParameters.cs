using Newtonsoft.Json;
using Skirmish.Framework.Parameters;

namespace Skirmish.Storage;

public sealed record LocalStorageProviderParameter(IStorageProvider value) : IParameter;

public sealed record CloudProviderStorageParameter(IStorageProvider cloudStorageProvider) : IParameter;

/// The key of the record that says when the last exchange with the cloud was.
public sealed record MetadataKeyParameter(string value) : IParameter;

public sealed record MetadataCollectionParameter(string value) : IParameter;

/// The player chose the progress in the cloud.
public sealed record CloudSyncSelectedParameter : IParameter;

/// The player chose the progress on this device.
public sealed record LocalSyncSelectedParameter : IParameter;

/// Goes through the activation again though the exchange is active.
public sealed record ForceSyncActivationParameter : IParameter;

/// How many seconds the caller of an activation waits for it.
public sealed record AwaitMaxTimeParameter(float value) : IParameter;

/// How records are written into JSON, and how they are read.
public sealed class JsonSerializerSettingsParameter(JsonSerializerSettings settingsSerializing, JsonSerializerSettings? settingsDeserializing = null)
    : IParameter
{
    public JsonSerializerSettings SettingsSerializing { get; } = settingsSerializing;
    public JsonSerializerSettings SettingsDeserializing { get; } = settingsDeserializing ?? settingsSerializing;
}
