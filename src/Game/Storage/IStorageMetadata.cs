namespace Skirmish.Storage;

/// <summary>The time and application version of the last cloud sync.</summary>
public interface IStorageMetadata : IStorageData
{
    /// <summary>Unix time in seconds.</summary>
    long LastSync { get; }

    string CurrentAppVersion { get; }
}
