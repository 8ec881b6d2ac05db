namespace Skirmish.Storage.Locators;

/// A set of assets of one kind, by key.
public interface IStorage;

public interface IStorage<out T> : IStorage
{
    T Get(string key);
}

/// The asset storages, for whoever needs an icon.
public static class StorageLocator
{
    private static readonly HostLocal<Dictionary<Type, IStorage>> storages = new(() => []);

    /// Takes the place of an earlier one of that type.
    public static void Register<T>(IStorage storage) => storages.Value[typeof(T)] = storage;

    public static T? Get<T>() where T : class => (T?)storages.Value.GetValueOrDefault(typeof(T));
}
