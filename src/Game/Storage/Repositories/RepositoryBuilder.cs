using Newtonsoft.Json;

namespace Skirmish.Storage.Repositories;

/// <summary>Builds a scope: a repository nested under a path of keys in another repository.</summary>
public sealed class RepositoryBuilder(IRepositoryService repository)
{
    private readonly List<string> path = [];
    private readonly List<JsonConverter> converters = [];

    /// <summary>Appends a key to the path. The converters apply to all loads through the scope.</summary>
    public RepositoryBuilder Inner(string key, params IEnumerable<JsonConverter> addConverters)
    {
        path.Add(key);
        converters.AddRange(addConverters.Except(converters).ToArray());
        return this;
    }

    /// <summary>Copies the current path, so the builder can be extended and built again.</summary>
    public IRepositoryService Build() => repository is DirectRepositoryService scope
        ? scope.CreateScope(converters, path)
        : new DirectRepositoryService(repository, converters, path.ToArray());
}

public static class RepositoryServiceExtensions
{
    public static RepositoryBuilder Inner(
        this IRepositoryService lowerRepository, string key, params IEnumerable<JsonConverter> converters) =>
        new RepositoryBuilder(lowerRepository).Inner(key, converters);

    public static MemoryCacheRepositoryService Cache(this IRepositoryService lowerRepository) => new(lowerRepository);
}
