namespace Skirmish.Storage;

/// <summary>A record that may be serialized on a worker thread.</summary>
public interface IStorageDataThreadSafe : IStorageData
{
    /// <summary>Held during serialization.</summary>
    object Lock { get; }
}

/// <summary>Receives callbacks before and after serialization on a worker thread.</summary>
public interface IStorageDataThreadSafeCallbacks : IStorageDataThreadSafe
{
    void OnSerializingOnThread();
    void OnSerializedOnThread();
}
