using Newtonsoft.Json;
using Skirmish.Engine.Device;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;

namespace Skirmish.Storage;

/// <summary>
/// Stores each record as one JSON string in the preferences. Saves are batched and written a frame or two later; a forced save
/// writes all pending records immediately.
/// </summary>
public partial class LocalStorageProvider : IStorageProvider
{
    public const string DefaultPrefix = "tarn.storage.";

    private const string Tag = "Storage.Local";

    private readonly HashSet<IStorageData> pending = [], failed = [];
    private readonly HashSet<CancellationToken> saveRequests = [];
    private IStorageData[] inFlight = [];
    private Task? batchTask;

    public LocalStorageProvider(string prefix = DefaultPrefix)
    {
        if (string.IsNullOrEmpty(prefix)) DevLog.LogWarning(Tag, "Prefix for local storage provider is null or empty");
        Prefix = prefix;
        PrefixesFallback = [];
    }

    public LocalStorageProvider(string prefix, string[] prefixesFallback)
    {
        if (string.IsNullOrEmpty(prefix))
            DevLog.LogException(new ArgumentException("Prefix for local storage provider is null or empty!"));
        Prefix = prefix;
        PrefixesFallback = prefixesFallback;
    }

    public string Prefix { get; }

    /// <summary>Legacy key prefixes. Their values are migrated to <see cref="Prefix"/> on load.</summary>
    public string[] PrefixesFallback { get; }

    public JsonSerializerSettings SerializationSettings { get; private set; } = new();

    /// <summary>Date parsing is always off, because it would rewrite stored strings that look like dates.</summary>
    public JsonSerializerSettings DeserializationSettings { get; private set; } = WithoutDateParsing(new());

    public Dictionary<string, string> CachedJson { get; } = [];
    public bool IsReady => true;

    private bool IsSaveCancelled => saveRequests.All(request => request.IsCancellationRequested);
    private IStorageProvider Cache => this;
    private static Preferences Preferences => Host.Current.Preferences;

    public Task Initialize(IParameter[] storageParameters)
    {
        if (storageParameters.TryGetParameter<JsonSerializerSettingsParameter>(out var settings))
        {
            SerializationSettings = settings.SettingsSerializing;
            DeserializationSettings = WithoutDateParsing(settings.SettingsDeserializing);
        }
        ReportDamagedFile();
        SavedGameVersion.Update();
        return Task.CompletedTask;
    }

    public virtual bool Validate(string key, string? value) => StorageExtensions.Validate(key, value);

    /// <summary>The records of a cancelled save stay pending and are written with the next save.</summary>
    public Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData
    {
        if (!forceSave && dataArray.Length == 0) return Task.CompletedTask;
        foreach (var data in dataArray) pending.Add(data);
        if (canceller.IsCancellationRequested)
        {
            LogCancelled();
            return Task.CompletedTask;
        }
        if (!forceSave) saveRequests.Add(canceller);
        // Each caller gets its own task, because only the first awaiter of a shared task resumes inline.
        if (!forceSave) return Task.WhenAny(batchTask ??= SaveBatches());

        RequeueInFlight();
        pending.UnionWith(failed);
        foreach (var data in TakePending()) Store(data, Serialize(data, forceSave));
        DevLog.Log(Tag, "SAVE | SUCCESS | Commit");
        Preferences.Commit().Forget();
        return Task.CompletedTask;
    }

    public Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData
    {
        RequeueInFlight();
        foreach (var data in dataArray)
        {
            pending.Remove(data);
            failed.Remove(data);
            Cache.ClearCache(data);
            Preferences.Delete(GetPreferenceKey(data.Key));
            DevLog.Log(Tag, $"REMOVED | {data.Key}");
        }
        return Task.CompletedTask;
    }

    protected virtual string GetPreferenceKey(string key) => GetPreferenceKey(Prefix, key);
    protected virtual string GetPreferenceKey(string prefix, string key) => prefix + key;

    private static JsonSerializerSettings WithoutDateParsing(JsonSerializerSettings settings) =>
        new(settings) { DateParseHandling = DateParseHandling.None };

    // Callers share one batch, so it is cancelled only when all of them have cancelled.
    private async Task SaveBatches()
    {
        DevLog.Log(Tag, "SAVE | DELAY | Start delay task");
        await Frames.Next();
        DevLog.Log(Tag, "SAVE | DELAY | End delay task");
        while (pending.Count > 0 && !IsSaveCancelled)
        {
            await Frames.LateUpdate();
            var batch = inFlight = TakePending();
            var texts = batch.Select(data => Serialize(data, forceSave: false)).ToArray();
            await Frames.Until(() => texts.All(text => text.IsCompleted));
            if (IsSaveCancelled) RequeueInFlight();
            if (inFlight != batch) continue;
            inFlight = [];
            foreach (var (data, text) in batch.Zip(texts)) Store(data, text);
            DevLog.Log(Tag, $"SAVE | SUCCESS | Storages to sync = ({pending.Count})");
        }
        if (IsSaveCancelled) LogCancelled();
        saveRequests.Clear();
        batchTask = null;
    }

    private void LogCancelled() => DevLog.Log(Tag, $"SAVE | CANCELLED | Return data for next save {pending.Count}");

    /// <summary>Discards the batch being serialized on worker threads and marks its records as pending again.</summary>
    private void RequeueInFlight()
    {
        pending.UnionWith(inFlight);
        inFlight = [];
    }

    private IStorageData[] TakePending()
    {
        var batch = pending.ToArray();
        pending.Clear();
        DevLog.Log(Tag, () =>
            $"SAVE | START | Storages count = {batch.Length} | {string.Join(", ", batch.Select(data => data.Key))}");
        return batch;
    }

    private Task<string?> Serialize(IStorageData data, bool forceSave) =>
        IStorageProvider.Serialize(data, forceSave, SerializationSettings, CancellationToken.None, logSerializeException: true);

    private void Store(IStorageData data, Task<string?> text)
    {
        var name = GetPreferenceKey(data.Key);
        try
        {
            var json = text.GetAwaiter().GetResult();
            if (json == null) throw new InvalidDataException("The data is invalid.");
            // Logs the record if it is too large for the cloud save. The device has no such limit.
            Validate(name, json);
            Preferences.SetString(name, json);
            Cache.CacheJson(data, json);
            failed.Remove(data);
        }
        catch (Exception error)
        {
            if (!failed.Add(data)) return;
            DevLog.LogException(error);
            Preferences.ReportError($"A part of your progress, \"{name}\", cannot be saved: {error.Message}");
        }
    }
}
