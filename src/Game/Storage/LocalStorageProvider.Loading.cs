using Newtonsoft.Json;
using Skirmish.Engine.Device;
using Skirmish.Framework.Logging;

namespace Skirmish.Storage;

// Reads records from the preferences, migrates legacy keys and recovers damaged records.
public partial class LocalStorageProvider
{
    private const string PlayerKey = "user_data";

    private static readonly string metadataKey = new StorageSyncMetadata().Key;

    /// <summary>Raised before a value moves to its current key. Arguments: old key, new key, and their values.</summary>
    public event Action<string, string, string, string>? MigrationStarted;
    public event Action<string, string>? MigrationCompleted;

    /// <summary>Arguments: old key, new key, error message.</summary>
    public event Action<string, string, string>? MigrationFailed;

    public Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData
    {
        var isNewSave = !dataArray.Any(data => Preferences.Has(GetPreferenceKey(data.Key)));
        foreach (var data in dataArray) Load(data, isNewSave);
        Preferences.Commit().Forget();
        return Task.CompletedTask;
    }

    private void ReportDamagedFile()
    {
        if (Preferences.GetString(Preferences.DamagedCopyKey) is not { Length: > 0 } copy) return;
        // The preferences write both deletions at once.
        ForgetUploads(Prefix);
        Preferences.Delete(Preferences.DamagedCopyKey);
        Preferences.ReportError("Your saved progress was damaged, and no intact copy was found. A part of it may be missing. "
            + $"The damaged file is kept as {Path.GetFileName(copy)}.");
    }

    private void Load(IStorageData data, bool isNewSave)
    {
        var name = GetPreferenceKey(data.Key);
        var text = GetPreferenceValue(data.Key);
        if (Preferences.Has(name) && Preferences.GetRaw(name) is var raw and not string)
        {
            Recover(data, JsonConvert.SerializeObject(raw), new InvalidDataException($"\"{name}\" is not a string."));
            return;
        }
        if (string.IsNullOrWhiteSpace(text))
        {
            RecoverMissing(data, name, isNewSave);
            return;
        }
        DevLog.Log(Tag, $"LOAD | START | {data.Key} | {name}");
        if (LoadJson(data, text) is { } error) Recover(data, text, error);
        else DevLog.Log(Tag, $"LOAD | SUCCESS | {data.Key} | {name}");
    }

    /// <summary>Returns the error, or null on success.</summary>
    private Exception? LoadJson(IStorageData data, string json)
    {
        try
        {
            data.Load((IStorageData)JsonConvert.DeserializeObject(json, data.GetType(), DeserializationSettings)!);
            return null;
        }
        catch (Exception error) { return error; }
    }

    /// <summary>Loads a damaged record from the backup file, if that has a valid copy, and reports the damage.</summary>
    private void Recover(IStorageData data, string damagedText, Exception error)
    {
        DevLog.LogWarning(Tag, $"LOAD | FAIL | Error: {error.Message}");
        DevLog.LogException(error);
        var name = GetPreferenceKey(data.Key);
        var damagedName = SetAside(name, damagedText);
        var outcome = "was damaged and has been restored from the previous save";
        if (!TryRestore(data, name))
        {
            outcome = "could not be read";
            StartAnew(data, name);
        }
        Preferences.ReportError($"A part of your progress {outcome}. The damaged copy is kept as \"{damagedName}\".");
    }

    /// <summary>The save of an older version can lack records, but only a new one lacks that of the player.</summary>
    private void RecoverMissing(IStorageData data, string name, bool isNewSave)
    {
        // The metadata are missing on purpose after a loss.
        if (data is IStorageMetadata) return;
        if (TryRestore(data, name))
            Preferences.ReportError("A part of your progress was missing and has been restored from the previous save.");
        else if (data.Key == PlayerKey && !isNewSave)
        {
            StartAnew(data, name);
            Preferences.ReportError("A part of your progress is missing.");
        }
    }

    private bool TryRestore(IStorageData data, string name)
    {
        if (Preferences.GetBackupString(name) is not { } backup || LoadJson(data, backup) != null) return false;
        // Stored immediately, because the next write replaces the backup file.
        Preferences.SetString(name, backup);
        return true;
    }

    /// <summary>Stores the empty record, so that a second load does not report the loss again.</summary>
    private void StartAnew(IStorageData data, string name)
    {
        Preferences.SetString(name, JsonConvert.SerializeObject(data, SerializationSettings));
        ForgetUploads(Prefix);
    }

    /// <summary>After a loss, the player is asked before this progress replaces that in the cloud.</summary>
    internal static void ForgetUploads(string prefix = DefaultPrefix) => Preferences.Delete(prefix + metadataKey);

    /// <summary>Keeps damaged text for manual recovery and returns its preference name.</summary>
    internal static string SetAside(string name, string text)
    {
        var damagedName = Enumerable.Range(1, int.MaxValue).Select(number => $"{name}.damaged{number}")
            .First(candidate => !Preferences.Has(candidate) || Preferences.GetString(candidate) == text);
        Preferences.SetString(damagedName, text);
        return damagedName;
    }

    /// <summary>Returns the stored text of a record, after moving it to its current key.</summary>
    protected virtual string GetPreferenceValue(string key)
    {
        var keyTo = GetPreferenceKey(key);
        var migrated = "";
        foreach (var keyFrom in PrefixesFallback.Select(prefix => GetPreferenceKey(prefix, key)).Prepend(key))
            if (Preferences.GetRaw(keyFrom) is string && keyFrom != keyTo) migrated = MigrateKeys(keyFrom, keyTo);
        return string.IsNullOrWhiteSpace(migrated) ? Preferences.GetString(keyTo) : migrated;
    }

    /// <summary>Moves a value to another key and returns it, or an empty string if that fails.</summary>
    protected virtual string MigrateKeys(string keyFrom, string keyTo)
    {
        try
        {
            var text = Preferences.GetString(keyFrom);
            MigrationStarted?.Invoke(keyFrom, keyTo, text, Preferences.GetString(keyTo));
            Preferences.SetString(keyTo, text);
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
