namespace Skirmish.Storage;

/// A record that may be written into JSON on another thread while the game goes on.
public interface IStorageDataThreadSafe : IStorageData
{
    /// Held while the record is being written.
    object Lock { get; }
}

/// Hears when such a writing begins, and when it is over.
public interface IStorageDataThreadSafeCallbacks : IStorageDataThreadSafe
{
    void OnSerializingOnThread();
    void OnSerializedOnThread();
}
