using System.Text;
using Skirmish.Framework.Logging;
using Skirmish.Publisher.Kit;

namespace Skirmish.Storage;

public static class StorageExtensions
{
    private const int Kilobyte = 1024;

    private static readonly HostLocal<HashSet<(string, int)>> loggedLimits = new(() => []);

    public static int GetBytesCount(this string text) => Encoding.UTF8.GetByteCount(text);

    /// <summary>Returns false for an empty value or one over 1 MB. Logs each exceeded size limit once per key.</summary>
    public static bool Validate(string key, string? value)
    {
        if (string.IsNullOrEmpty(key) || string.IsNullOrEmpty(value))
            DevLog.LogError("Storage", $"Key({key}) or value is null or empty.");
        if (string.IsNullOrEmpty(value)) return false;
        var size = value.GetBytesCount();
        if (size > 1024 * Kilobyte) return LogSize(LogLevel.Exception, 1024, isValid: false);
        if (size > 256 * Kilobyte) return LogSize(LogLevel.Error, 256, isValid: true);
        return size <= 2 * Kilobyte || LogSize(LogLevel.Warning, 2, isValid: true);

        bool LogSize(LogLevel level, int limit, bool isValid)
        {
            if (loggedLimits.Value.Add((key, limit)))
                DevLog.LogFormat(level, "Storage", "Size of {0} data more than {1}Kb", key, limit);
            return isValid;
        }
    }

    /// <summary>Returns false and the required version if a newer game version wrote one of the saves.</summary>
    public static bool VerifyAppVersion<T>(T localMetadata, T cloudMetadata, out string version) where T : IStorageMetadata =>
        CheckVersion(cloudMetadata, "Cloud storage", out version) && CheckVersion(localMetadata, "Local storage", out version);

    /// <summary>An empty stored version is supported. Throws if it is not a version.</summary>
    public static bool CheckVersion<T>(T? metadata, string source, out string version) where T : IStorageMetadata
    {
        version = Halvor.runtimeInfo.version;
        if (metadata?.CurrentAppVersion is not { Length: > 0 } saved) return true;
        if (Version.Parse(version) >= Version.Parse(saved)) return true;
        DevLog.LogError(
            "Storage", $"{source} save is not compatible with current app version. Update app to the latest version.");
        version = saved;
        return false;
    }
}
