using System.Text;
using Skirmish.Framework.Logging;

namespace Skirmish.Storage;

public static class StorageExtensions
{
    private const int Kilobyte = 1024;

    private static readonly HostLocal<HashSet<(string, int)>> told = new(() => []);

    public static int GetBytesCount(this string text) => Encoding.UTF8.GetByteCount(text);

    /// Whether a text is small enough to be stored. Large ones are reported in any case, once a run.
    public static bool Validate(string key, string? value)
    {
        if (string.IsNullOrEmpty(key) || string.IsNullOrEmpty(value))
        {
            DevLog.LogError("Storage", $"Key({key}) or value is null or empty.");
            return !string.IsNullOrEmpty(value);
        }
        var size = value.GetBytesCount();
        if (size > 1024 * Kilobyte) return Report(LogLevel.Exception, 1024, isGood: false);
        if (size > 256 * Kilobyte) return Report(LogLevel.Error, 256, isGood: true);
        return size <= 2 * Kilobyte || Report(LogLevel.Warning, 2, isGood: true);

        bool Report(LogLevel level, int limit, bool isGood)
        {
            if (told.Value.Add((key, limit))) DevLog.LogFormat(level, "Storage", "Size of {0} data more than {1}Kb", key, limit);
            return isGood;
        }
    }
}
