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
    /// Changes when the player keeps one save in place of another, so that within a branch each save continues the previous one.
    /// Null if unknown, as in cloud saves of older versions.
    /// </summary>
    string? Branch { get; }

    /// <summary>
    /// The version of this record in the cloud. The cloud refuses a save whose version is not the stored one.
    /// </summary>
    string Version { get; set; }

    /// <summary>
    /// Whether the other save continues this one. An earlier save of the same branch is from a server that was restored from a
    /// backup.
    /// </summary>
    bool IsContinuedBy(IStorageMetadata other) => Branch != null && Branch == other.Branch && LastSync < other.LastSync;
}
