using System.Text;
using Skirmish.Framework.Logging;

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
        {
            DevLog.LogError("Storage", $"Key({key}) or value is null or empty.");
            return !string.IsNullOrEmpty(value);
        }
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
}
