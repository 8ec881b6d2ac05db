namespace Skirmish.Storage;

/// <summary>The time and application version of the last cloud sync.</summary>
public interface IStorageMetadata : IStorageData
{
    /// <summary>Unix time in seconds.</summary>
    long LastSync { get; }

    string CurrentAppVersion { get; }

    /// <summary>Who the save belongs to. Null if unknown.</summary>
    SaveOwner? Owner { get; }

    /// <summary>
    /// The version of this record in the cloud. The cloud refuses a save whose version is not the stored one.
    /// </summary>
    string Version { get; set; }
}
