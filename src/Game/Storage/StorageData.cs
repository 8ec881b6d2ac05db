using System.ComponentModel;
using Newtonsoft.Json;

namespace Skirmish.Storage;

/// <summary>
/// Legacy base class for records that request their own saves; new records implement <see cref="IStorageData{T}"/>. Only members
/// marked with JsonProperty are stored.
/// </summary>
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

    /// <summary>Arguments: the record, and whether the save is forced.</summary>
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
