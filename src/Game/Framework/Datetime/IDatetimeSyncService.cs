namespace Skirmish.Framework.Datetime;

/// <summary>The game clock, corrected by the offset to the server's time.</summary>
public interface IDatetimeSyncService : IDatetimeService, IDisposable
{
    /// <summary>Reset to false whenever the window gains or loses focus.</summary>
    bool IsSynchronized { get; }

    TimeSpan SyncOffset { get; }

    event Action? Synchronized;
    event Action? Synchronizing;

    /// <summary>Raised for every failed attempt.</summary>
    event Action? SynchronizingError;

    /// <summary>
    /// Waits at most <see cref="IDatetimeSyncParams.SyncAwaitTime"/>; the synchronization continues in the background.
    /// </summary>
    Task Initialize();
}
