namespace Skirmish.Storage.Repositories;

/// Values under keys.
public interface IRepositoryService
{
    void Save<T>(string key, T value);

    /// The default of the type if nothing is stored.
    T? Load<T>(string key);

    void Delete(string key);
}

public interface IClearableRepositoryService : IRepositoryService
{
    void Clear();
    void Clear(string key) => Delete(key);
}
