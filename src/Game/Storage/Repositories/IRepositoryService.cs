namespace Skirmish.Storage.Repositories;

/// <summary>A typed key-value store.</summary>
public interface IRepositoryService
{
    void Save<T>(string key, T value);

    /// <summary>Returns the default value if nothing is stored.</summary>
    T? Load<T>(string key);

    void Delete(string key);
}

public interface IClearableRepositoryService : IRepositoryService
{
    void Clear();
    void Clear(string key) => Delete(key);
}
