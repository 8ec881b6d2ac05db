using Newtonsoft.Json;
using Skirmish.Engine.Device;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;

namespace Skirmish.Storage;

/// Keeps each record as one text among the preferences of this device. What changes in a frame is written together, late
/// in the next one; a forced save writes at once.
public sealed class LocalStorageProvider : IStorageProvider
{
    private const string Tag = "Storage.Local";

    private readonly List<IStorageData> unsaved = [];
    private readonly Dictionary<IStorageData, int> writings = [];
    private CancellationTokenSource? delay;
    private Task delayTask = Task.CompletedTask;

    public LocalStorageProvider(string prefix = "tarn.storage.", params string[] prefixesFallback)
    {
        if (string.IsNullOrEmpty(prefix)) DevLog.LogWarning(Tag, "Prefix for local storage provider is null or empty");
        Prefix = prefix;
        PrefixesFallback = prefixesFallback;
    }

    /// A text is about to move from an older name to the present one: both names, both texts.
    public event Action<string, string, string, string>? MigrationStarted;
    public event Action<string, string>? MigrationCompleted;

    /// Both names, and what went wrong.
    public event Action<string, string, string>? MigrationFailed;

    public string Prefix { get; }

    /// Older beginnings of the names, which are given up when a record is read.
    public string[] PrefixesFallback { get; }

    public JsonSerializerSettings SerializationSettings { get; private set; } = new();
    public JsonSerializerSettings DeserializationSettings { get; private set; } = new();
    public Dictionary<string, string> CachedJson { get; } = [];
    public bool IsReady => true;

    private IStorageProvider Cache => this;
    private static Preferences Preferences => Host.Current.Preferences;

    public Task Initialize(IParameter[] storageParameters)
    {
        if (storageParameters.TryGetParameter<JsonSerializerSettingsParameter>(out var settings))
        {
            SerializationSettings = settings.SettingsSerializing;
            DeserializationSettings = settings.SettingsDeserializing;
        }
        return Task.CompletedTask;
    }

    public string GetPreferenceKey(string key) => Prefix + key;

    public Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData
    {
        foreach (var data in dataArray) Load(data);
        Preferences.Commit().Forget();
        return Task.CompletedTask;
    }

    public async Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData
    {
        if (!forceSave && dataArray.Length == 0) return;
        foreach (var data in dataArray) Remember(data);
        if (forceSave) delay?.Cancel();
        else if (delay != null)
        {
            await Task.WhenAny(delayTask);
            return;
        }
        else if (!await IsNextFrame(canceller)) return;

        var saving = unsaved.ToArray();
        unsaved.Clear();
        DevLog.Log(Tag, () => $"SAVE | START | Storages count = {saving.Length} | {string.Join(", ", saving.Select(data => data.Key))}");
        if (!await Write(saving, forceSave, canceller))
        {
            DevLog.Log(Tag, $"SAVE | CANCELLED | Return data for next save {saving.Length}");
            foreach (var data in saving) Remember(data);
        }
        DevLog.Log(Tag, $"SAVE | SUCCESS | Storages to sync = ({unsaved.Count})");
    }

    public Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData
    {
        foreach (var data in dataArray)
        {
            Cache.ClearCache(data);
            Preferences.Delete(GetPreferenceKey(data.Key));
            DevLog.Log(Tag, $"REMOVED | {data.Key}");
        }
        return Task.CompletedTask;
    }

    private void Remember(IStorageData data)
    {
        if (!unsaved.Contains(data)) unsaved.Add(data);
    }

    /// Waits for the late part of the next frame; false if a forced save comes first and takes everything along.
    private async Task<bool> IsNextFrame(CancellationToken canceller)
    {
        using var source = CancellationTokenSource.CreateLinkedTokenSource(canceller);
        delay = source;
        DevLog.Log(Tag, "SAVE | DELAY | Start delay task");
        try
        {
            delayTask = Wait(source.Token);
            await delayTask;
        }
        catch (OperationCanceledException) { return false; }
        finally { delay = null; }
        DevLog.Log(Tag, "SAVE | DELAY | End delay task");
        return true;

        static async Task Wait(CancellationToken token)
        {
            await Frames.Next(token);
            await Frames.Late(token);
        }
    }

    /// Whether it came to its end; a record that cannot be written waits for the next save.
    private async Task<bool> Write(IStorageData[] saving, bool forceSave, CancellationToken canceller)
    {
        foreach (var data in saving)
        {
            if (canceller.IsCancellationRequested) return false;
            try { await Write(data, forceSave, canceller); }
            catch (Exception error)
            {
                DevLog.LogException(error);
                Remember(data);
            }
        }
        if (forceSave)
        {
            DevLog.Log(Tag, "SAVE | SUCCESS | Commit");
            Preferences.Commit().Forget();
        }
        return !canceller.IsCancellationRequested;
    }

    private async Task Write(IStorageData data, bool forceSave, CancellationToken canceller)
    {
        var writing = writings[data] = writings.GetValueOrDefault(data) + 1;
        var json = await IStorageProvider.Serialize(data, forceSave, SerializationSettings, canceller, logSerializeException: true);
        // Made on another thread, it may come after a newer one.
        if (canceller.IsCancellationRequested || writings[data] != writing) return;
        var name = GetPreferenceKey(data.Key);
        if (json == null || !StorageExtensions.Validate(name, json)) return;
        Preferences.SetText(name, json);
        Cache.CacheJson(data, json);
    }

    private void Load(IStorageData data)
    {
        var name = GetPreferenceKey(data.Key);
        var text = GetPreferenceValue(data.Key);
        if (string.IsNullOrWhiteSpace(text)) return;
        DevLog.Log(Tag, $"LOAD | START | {data.Key} | {name}");
        try
        {
            data.Load((IStorageData)JsonConvert.DeserializeObject(text, data.GetType(), DeserializationSettings)!);
            DevLog.Log(Tag, $"LOAD | SUCCESS | {data.Key} | {name}");
        }
        catch (Exception error)
        {
            DevLog.LogWarning(Tag, $"LOAD | FAIL | Error: {error.Message}");
            SetAside(name, text, error);
        }
    }

    // The next change would replace the text, and with it progress that a person may still be able to rescue.
    private static void SetAside(string name, string text, Exception error)
    {
        var number = 1;
        while (Preferences.Has($"{name}.damaged{number}") && Preferences.GetText($"{name}.damaged{number}") != text) number++;
        Preferences.SetText($"{name}.damaged{number}", text);
        DevLog.LogException(error);
        Preferences.Report($"A part of your progress could not be read. It is kept as \"{name}.damaged{number}\".");
    }

    private string GetPreferenceValue(string key)
    {
        var keyTo = GetPreferenceKey(key);
        var moved = "";
        foreach (var keyFrom in PrefixesFallback.Select(prefix => prefix + key).Prepend(key))
            if (Preferences.Has(keyFrom) && keyFrom != keyTo) moved = MigrateKeys(keyFrom, keyTo);
        return string.IsNullOrWhiteSpace(moved) ? Preferences.GetText(keyTo) : moved;
    }

    private string MigrateKeys(string keyFrom, string keyTo)
    {
        try
        {
            var text = Preferences.GetText(keyFrom);
            MigrationStarted?.Invoke(keyFrom, keyTo, text, Preferences.GetText(keyTo));
            Preferences.SetText(keyTo, text);
            Preferences.Delete(keyFrom);
            MigrationCompleted?.Invoke(keyFrom, keyTo);
            return text;
        }
        catch (Exception error)
        {
            MigrationFailed?.Invoke(keyFrom, keyTo, error.Message);
            return "";
        }
    }
}
