using System.ComponentModel;

namespace Skirmish.Storage;

/// A record that is kept between runs. Whoever stores it saves it whenever it says that it has changed.
public interface IStorageData : INotifyPropertyChanged
{
    /// The name under which a store keeps it.
    string Key { get; }

    /// The group under which a cloud store files it.
    string Collection { get; }

    /// Takes over the state of a freshly read record of the same type.
    void Load(IStorageData data);
}

public interface IStorageData<in T> : IStorageData where T : IStorageData
{
    void IStorageData.Load(IStorageData data) =>
        Load(data is T same ? same : throw new ArgumentException($"Data is not {typeof(T).Name}"));

    void Load(T data);
}
