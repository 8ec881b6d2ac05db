using System.Collections.Concurrent;
using System.Globalization;

namespace Skirmish.Framework.Logging;

/// <summary>Tagged logging, from any thread. A message is written only while its tag is enabled.</summary>
public static class DevLog
{
    private static readonly HostLocal<ConcurrentDictionary<string, bool>> tags = new(() => []);

    public static bool IsEnabled => true;

    /// <summary>The highest level that is written.</summary>
    public static LogLevel FilterLogType => LogLevel.Exception;

    /// <summary>Enabled state by tag. Unlisted tags are disabled.</summary>
    public static ConcurrentDictionary<string, bool> Tags => tags.Value;

    private static Log Logger => Host.Ambient.Log;

    public static void Log(string tag, object? message) => Log(LogLevel.Log, tag, message);

    /// <summary>The function is called only if the tag is enabled.</summary>
    public static void Log(string tag, Func<object?>? messageFn) => Log(LogLevel.Log, tag, messageFn);

    public static void Log(LogLevel logType, string tag, object? message) => Log(logType, tag, () => message);

    public static void Log(LogLevel logType, string tag, Func<object?>? messageFn)
    {
        if (IsLogAllowed(logType, tag)) Logger.Write(new LogEntry(logType, $"{tag}: {FormatMessage(messageFn?.Invoke())}"));
    }

    public static void LogWarning(string tag, object? message) => Log(LogLevel.Warning, tag, message);
    public static void LogError(string tag, object? message) => Log(LogLevel.Error, tag, message);

    public static void LogFormat(LogLevel logType, string tag, string format, params object?[] args) =>
        Log(logType, tag, () => string.Format(CultureInfo.InvariantCulture, format, args));

    /// <summary>Exceptions are logged regardless of tags.</summary>
    public static void LogException(Exception exception) => Logger.Exception(exception);

    private static bool IsLogAllowed(LogLevel logType, string tag) => IsEnabled
        && (logType == LogLevel.Exception || logType <= FilterLogType && Tags.GetValueOrDefault(tag));

    private static string? FormatMessage(object? message) => message switch
    {
        null => "Null",
        IFormattable formattable => formattable.ToString(null, CultureInfo.InvariantCulture),
        _ => message.ToString(),
    };
}
