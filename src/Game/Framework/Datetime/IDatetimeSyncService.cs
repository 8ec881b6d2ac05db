namespace Skirmish.Framework.Datetime;

/// The game's clock, put right by the time of a server.
public interface IDatetimeSyncService : IDatetimeService, IDisposable
{
    /// Since the player last came to the window or left it.
    bool IsSynchronized { get; }

    TimeSpan SyncOffset { get; }

    event Action? Synchronized;
    event Action? Synchronizing;

    /// At every attempt that fails.
    event Action? SynchronizingError;

    /// Waits for the server, but not for long; the clock goes on trying.
    Task Initialize();
}
