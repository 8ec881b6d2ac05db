using Newtonsoft.Json;
using Skirmish.Engine.Device;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;

namespace Skirmish.Storage;

/// Keeps each record as one text among the preferences of this device. What changes in a frame gets there together, a frame
/// or two later. A forced save writes everything at once.
public sealed class LocalStorageProvider : IStorageProvider
{
    private const string Tag = "Storage.Local";

    private readonly HashSet<IStorageData> unsaved = [], failed = [];
    private IStorageData[] underway = [];
    private Task? saving;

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

    /// Texts stay as they are, also those that look like dates.
    public JsonSerializerSettings DeserializationSettings { get; private set; } = new() { DateParseHandling = DateParseHandling.None };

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

    public Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData
    {
        if (!forceSave && dataArray.Length == 0) return Task.CompletedTask;
        foreach (var data in dataArray) unsaved.Add(data);
        // A task for each caller: of many who wait for the same one, only the first goes on at once.
        if (!forceSave) return Task.WhenAny(saving ??= SaveSoon());

        CallBack();
        unsaved.UnionWith(failed);
        foreach (var data in Take()) Store(data, Serialize(data, forceSave));
        DevLog.Log(Tag, "SAVE | SUCCESS | Commit");
        Preferences.Commit().Forget();
        return Task.CompletedTask;
    }

    public Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData
    {
        CallBack();
        foreach (var data in dataArray)
        {
            unsaved.Remove(data);
            Cache.ClearCache(data);
            Preferences.Delete(GetPreferenceKey(data.Key));
            DevLog.Log(Tag, $"REMOVED | {data.Key}");
        }
        return Task.CompletedTask;
    }

    private async Task SaveSoon()
    {
        DevLog.Log(Tag, "SAVE | DELAY | Start delay task");
        await Frames.Next();
        while (unsaved.Count > 0)
        {
            await Frames.Late();
            var batch = underway = Take();
            var texts = batch.Select(data => Serialize(data, forceSave: false)).ToArray();
            await Frames.Until(() => texts.All(text => text.IsCompleted));
            if (underway != batch) continue;
            underway = [];
            foreach (var (data, text) in batch.Zip(texts)) Store(data, text);
        }
        DevLog.Log(Tag, "SAVE | DELAY | End delay task");
        saving = null;
    }

    /// What another thread is still writing down counts for nothing, and has to be written again.
    private void CallBack()
    {
        unsaved.UnionWith(underway);
        underway = [];
    }

    private IStorageData[] Take()
    {
        var taken = unsaved.ToArray();
        unsaved.Clear();
        DevLog.Log(Tag, () => $"SAVE | START | Storages count = {taken.Length} | {string.Join(", ", taken.Select(data => data.Key))}");
        return taken;
    }

    private Task<string?> Serialize(IStorageData data, bool forceSave) =>
        IStorageProvider.Serialize(data, forceSave, SerializationSettings, CancellationToken.None, logSerializeException: true);

    private void Store(IStorageData data, Task<string?> text)
    {
        var name = GetPreferenceKey(data.Key);
        try
        {
            var json = text.GetAwaiter().GetResult();
            if (json == null || !StorageExtensions.Validate(name, json)) throw new InvalidDataException("It is damaged or too large.");
            Preferences.SetText(name, json);
            Cache.CacheJson(data, json);
            failed.Remove(data);
        }
        catch (Exception error)
        {
            if (!failed.Add(data)) return;
            DevLog.LogException(error);
            Preferences.Report($"A part of your progress, \"{name}\", cannot be saved: {error.Message}");
        }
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
