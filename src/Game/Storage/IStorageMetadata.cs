namespace Skirmish.Storage;

/// Says when progress was last brought in line with the cloud, and by which version of the game.
public interface IStorageMetadata : IStorageData
{
    /// Seconds since 1970.
    long LastSync { get; }

    string CurrentAppVersion { get; }
}
