using Newtonsoft.Json;

namespace Skirmish.Storage.Repositories;

/// Opens a scope: a repository at the end of a path of keys in another one.
public sealed class RepositoryBuilder(IRepositoryService repository)
{
    private readonly List<string> path = [];
    private readonly List<JsonConverter> converters = [];

    /// One key deeper. The converters serve everything that the scope reads.
    public RepositoryBuilder Inner(string key, params IEnumerable<JsonConverter> addConverters)
    {
        path.Add(key);
        converters.AddRange(addConverters.Except(converters).ToArray());
        return this;
    }

    /// May be built, extended and built again.
    public IRepositoryService Build() => new DirectRepositoryService(repository, converters, path.ToArray());
}

public static class RepositoryServiceExtensions
{
    public static RepositoryBuilder Inner(
        this IRepositoryService lowerRepository, string key, params IEnumerable<JsonConverter> converters) =>
        new RepositoryBuilder(lowerRepository).Inner(key, converters);

    public static MemoryCacheRepositoryService Cache(this IRepositoryService lowerRepository) => new(lowerRepository);
}
