using System.Diagnostics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Serialization;

namespace Skirmish.Storage.Repositories;

/// <summary>
/// A scope inside another repository. The first path key names a root record, the others name nested JSON objects. Every change
/// saves the root record immediately. Loaded and saved values are copies. See <see cref="DamagedValues"/> for unreadable ones.
/// </summary>
public sealed class DirectRepositoryService(
    IRepositoryService repository, IEnumerable<JsonConverter> converters, params string[] path)
    : IClearableRepositoryService
{
    // Shared, because it caches how each type is read.
    private static readonly SavedContractResolver contractResolver = new(() => SavedGameVersion.IsNewer);

    private readonly JsonSerializer serializer = JsonSerializer.Create(new JsonSerializerSettings
    {
        ContractResolver = contractResolver,
        Converters = [.. converters, new SavedNumberConverter()],
    });

    private string RootKey => path[0];
    private ReadOnlySpan<string> InnerKeys => path.AsSpan(1);
    private JObject? RootRecord => repository.Load<JObject>(RootKey);

    public T? Load<T>(string key)
    {
        if (path.Length == 0) return CopyIfJson(repository.Load<T>(key));
        var root = RootRecord;
        JToken? scope = root;
        foreach (var name in InnerKeys)
        {
            scope = (scope as JObject)?[name];
            if (IsDamagedScope(scope)) return LoadRepaired<T>(key, root!, [scope!]);
        }
        if ((scope as JObject)?[key] is not { Type: not JTokenType.Null } value) return default;
        if (value is JObject content && typeof(T) == typeof(JObject)) return (T)(object)content.DeepClone();

        var result = serializer.Read<T>(value, out var damaged);
        return damaged.Count == 0 ? result : LoadRepaired<T>(key, root!, damaged);
    }

    public void Save<T>(string key, T value)
    {
        if (path.Length == 0)
        {
            repository.Save(key, CopyIfJson(value));
            return;
        }
        // Serialize first, so that a failure leaves the stored tree unchanged.
        var json = value is null ? JValue.CreateNull() : CopyIfJson(value) as JToken ?? JToken.FromObject(value);
        // The configuration has null in place of a record that only a newer version of the game knows.
        DamagedValues.FindLostRecords(json).ForEach(record => record.Remove());
        LogIfUnreadable<T>(key, json);
        var root = RootRecord ?? [];
        var scope = root;
        foreach (var name in InnerKeys)
        {
            if (IsDamagedScope(scope[name])) DamagedValues.Repair(RootKey, root, [scope[name]!]);
            if (scope[name] is not JObject inner) scope[name] = inner = [];
            scope = inner;
        }
        scope[key] = json;
        repository.Save(RootKey, root);
    }

    public void Delete(string key)
    {
        if (path.Length == 0)
        {
            repository.Delete(key);
            return;
        }
        if (RootRecord is not { } root) return;
        JObject? scope = root;
        foreach (var name in InnerKeys)
        {
            if (scope == null) return;
            scope = scope[name] as JObject;
        }
        scope?.Remove(key);
        repository.Save(RootKey, root);
    }

    /// <summary>
    /// Creates a scope inside this one. It starts at the same root record, because damaged values are looked up in the backup by
    /// their full path.
    /// </summary>
    internal DirectRepositoryService CreateScope(IEnumerable<JsonConverter> innerConverters, IEnumerable<string> innerPath) =>
        new(repository, innerConverters, [.. path, .. innerPath]);

    public void Clear()
    {
        if (path.Length == 0 || RootRecord is not { } root) return;
        if (path.Length == 1)
        {
            repository.Save(RootKey, new JObject());
            return;
        }
        JToken? parent = root;
        foreach (var name in InnerKeys[..^1]) parent = (parent as JObject)?[name];
        if (parent is not JObject outer) return;
        outer[path[^1]] = new JObject();
        repository.Save(RootKey, root);
    }

    /// <summary>Such a value counts as damaged progress when it is loaded, so a feature may not save it.</summary>
    [Conditional("DEBUG")]
    private void LogIfUnreadable<T>(string key, JToken saved)
    {
        serializer.Read<T>(saved, out var damaged);
        if (damaged.Count > 0)
            Host.Current.Log.Write(new LogEntry(
                LogLevel.Assert, $"\"{key}\" is saved with a value that cannot be loaded again.", Environment.StackTrace));
    }

    private static bool IsDamagedScope(JToken? scope) => scope is { Type: not (JTokenType.Object or JTokenType.Null) };

    private T? LoadRepaired<T>(string key, JObject root, List<JToken> damaged)
    {
        DamagedValues.Repair(RootKey, root, damaged);
        repository.Save(RootKey, root);
        return Load<T>(key);
    }

    // A JSON tree shared with the caller could change the stored data without a save.
    private static T CopyIfJson<T>(T value) => value is JToken json ? (T)(object)json.DeepClone() : value;
}
