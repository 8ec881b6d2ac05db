using System.ComponentModel;

namespace Skirmish.Storage;

/// <summary>A persistent record. The storage service saves it whenever it raises PropertyChanged.</summary>
public interface IStorageData : INotifyPropertyChanged
{
    string Key { get; }

    /// <summary>The record's group in cloud storage.</summary>
    string Collection { get; }

    /// <summary>Copies the state of a deserialized record of the same type.</summary>
    void Load(IStorageData data);
}

public interface IStorageData<in T> : IStorageData where T : IStorageData
{
    void IStorageData.Load(IStorageData data) =>
        Load(data is T typed ? typed : throw new ArgumentException($"Data is not {typeof(T).Name}"));

    void Load(T data);
}
