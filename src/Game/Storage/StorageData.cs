using System.ComponentModel;
using Newtonsoft.Json;

namespace Skirmish.Storage;

/// The older form of a stored record, which tells itself when it wants to be saved. New records implement
/// `IStorageData<T>` instead. Only members that the record marks for JSON are stored.
[JsonObject(MemberSerialization.OptIn)]
public abstract class StorageData<T> : IStorageData where T : StorageData<T>
{
    public Action<IStorageData>? Loaded;

    protected StorageData(string? key = null, string? collection = null)
    {
        Key = key ?? GetType().Name.ToSnakeCase();
        Collection = collection ?? GetType().Name;
    }

    public event PropertyChangedEventHandler? PropertyChanged;

    /// The record, and whether it has to be on disk at once.
    public event Action<IStorageData, bool>? Saved;

    public string Key { get; }
    public string Collection { get; }

    public void Load(IStorageData data)
    {
        Load(data as T ?? throw new ArgumentException($"Data is not {typeof(T).Name}"));
        Loaded?.Invoke(this);
    }

    public virtual void Save(bool force)
    {
        PropertyChanged?.Invoke(this, new PropertyChangedEventArgs($"Save: {force}"));
        Saved?.Invoke(this, force);
    }

    protected abstract void Load(T data);
}
