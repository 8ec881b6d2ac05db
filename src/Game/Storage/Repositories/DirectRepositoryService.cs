using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Serialization;

namespace Skirmish.Storage.Repositories;

/// A scope inside another repository: the first key of the path names a record there, the others objects nested in it.
/// Every change reads that record anew, changes it and writes it back at once.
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

    public T? Load<T>(string key)
    {
        if (path.Length == 0) return repository.Load<T>(key);
        JToken? scope = repository.Load<JObject>(Root);
        foreach (var name in Inner) scope = (scope as JObject)?[name];
        var value = (scope as JObject)?[key];
        return value is null or { Type: JTokenType.Null } ? default : value.ToObject<T>(serializer);
    }

    public void Save<T>(string key, T value)
    {
        if (path.Length == 0)
        {
            repository.Save(key, value);
            return;
        }
        var root = Copy() ?? [];
        var scope = root;
        foreach (var name in Inner)
        {
            if (scope[name] is not JObject inner) scope[name] = inner = [];
            scope = inner;
        }
        scope[key] = value is null ? JValue.CreateNull() : JToken.FromObject(value);
        repository.Save(Root, root);
    }

    public void Delete(string key)
    {
        if (path.Length == 0)
        {
            repository.Delete(key);
            return;
        }
        if (Copy() is not { } root) return;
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
        if (path.Length == 0 || Copy() is not { } root) return;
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

    private JObject? Copy() => repository.Load<JToken>(Root) as JObject;
}
