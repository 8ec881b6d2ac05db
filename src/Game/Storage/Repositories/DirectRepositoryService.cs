using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Serialization;

namespace Skirmish.Storage.Repositories;

/// A scope inside another repository: the first key of the path names a record there, the others objects nested in it.
/// Every change is made in that record and written back at once.
public sealed class DirectRepositoryService(IRepositoryService repository, IEnumerable<JsonConverter> converters, params string[] path)
    : IClearableRepositoryService
{
    private readonly JsonSerializer serializer = JsonSerializer.Create(new JsonSerializerSettings
    {
        ContractResolver = new JsonPropertyAliasContractResolver(),
        Converters = converters.ToList(),
    });

    private string Root => path[0];
    private ReadOnlySpan<string> Inner => path.AsSpan(1);
    private JObject? Record => repository.Load<JObject>(Root);

    public T? Load<T>(string key)
    {
        if (path.Length == 0) return CopyIfJson(repository.Load<T>(key));
        JToken? scope = Record;
        foreach (var name in Inner) scope = (scope as JObject)?[name];
        return (scope as JObject)?[key] switch
        {
            null or { Type: JTokenType.Null } => default,
            JObject content when typeof(T) == typeof(JObject) => (T)(object)content.DeepClone(),
            var value => value.ToObject<T>(serializer),
        };
    }

    public void Save<T>(string key, T value)
    {
        if (path.Length == 0)
        {
            repository.Save(key, CopyIfJson(value));
            return;
        }
        // A value that cannot be written must not leave anything half done.
        var json = value is null ? JValue.CreateNull() : CopyIfJson(value) as JToken ?? JToken.FromObject(value);
        var root = Record ?? [];
        var scope = root;
        foreach (var name in Inner)
        {
            if (scope[name] is not JObject inner) scope[name] = inner = [];
            scope = inner;
        }
        scope[key] = json;
        repository.Save(Root, root);
    }

    public void Delete(string key)
    {
        if (path.Length == 0)
        {
            repository.Delete(key);
            return;
        }
        if (Record is not { } root) return;
        JObject? scope = root;
        foreach (var name in Inner)
        {
            if (scope == null) return;
            scope = (JObject?)scope[name];
        }
        scope?.Remove(key);
        repository.Save(Root, root);
    }

    public void Clear()
    {
        if (path.Length == 0 || Record is not { } root) return;
        if (path.Length == 1)
        {
            repository.Save(Root, new JObject());
            return;
        }
        JToken? parent = root;
        foreach (var name in Inner[..^1]) parent = parent?[name];
        if (parent is not JObject outer) return;
        outer[path[^1]] = new JObject();
        repository.Save(Root, root);
    }

    // A JSON tree shared with the caller could change the stored data without a save.
    private static T CopyIfJson<T>(T value) => value is JToken json ? (T)(object)json.DeepClone() : value;
}
