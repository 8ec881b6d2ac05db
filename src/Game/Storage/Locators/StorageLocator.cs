namespace Skirmish.Storage.Locators;

/// <summary>Marker for a keyed collection of assets, such as unit icons.</summary>
public interface IStorage;

public interface IStorage<out T> : IStorage
{
    T Get(string key);
}

/// <summary>Finds asset collections by type.</summary>
public static class StorageLocator
{
    private static readonly HostLocal<Dictionary<Type, IStorage>> storages = new(() => []);

    /// <summary>Replaces an earlier registration for <typeparamref name="T"/>.</summary>
    public static void Register<T>(IStorage storage) => storages.Value[typeof(T)] = storage;

    public static T? Get<T>() where T : class => (T?)storages.Value.GetValueOrDefault(typeof(T));
}
