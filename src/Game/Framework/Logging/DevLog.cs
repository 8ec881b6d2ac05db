using System.Globalization;

namespace Skirmish.Framework.Logging;

/// The log of the game's areas. Each line bears the tag of its area, and is written only while that tag is switched on.
public static class DevLog
{
    private static readonly HostLocal<Dictionary<string, bool>> tags = new(() => []);

    /// The switches; a tag without one is off.
    public static Dictionary<string, bool> Tags => tags.Value;

    public static void Log(string tag, object? message) => Log(LogLevel.Info, tag, message);

    /// The message is only made if it will be written.
    public static void Log(string tag, Func<object?>? message) => Log(LogLevel.Info, tag, message);

    public static void Log(LogLevel level, string tag, object? message) => Log(level, tag, () => message);

    public static void Log(LogLevel level, string tag, Func<object?>? message)
    {
        if (IsLogAllowed(level, tag)) Host.Current.Log.Write(new LogEntry(level, $"{tag}: {Text(message?.Invoke())}"));
    }

    public static void LogWarning(string tag, object? message) => Log(LogLevel.Warning, tag, message);
    public static void LogError(string tag, object? message) => Log(LogLevel.Error, tag, message);

    public static void LogFormat(LogLevel level, string tag, string format, params object?[] args) =>
        Log(level, tag, () => string.Format(CultureInfo.InvariantCulture, format, args));

    /// Exceptions are always written.
    public static void LogException(Exception exception) => Host.Current.Log.Exception(exception);

    private static bool IsLogAllowed(LogLevel level, string tag) =>
        level == LogLevel.Exception || Tags.GetValueOrDefault(tag);

    private static string? Text(object? message) => message switch
    {
        null => "Null",
        IFormattable formattable => formattable.ToString(null, CultureInfo.InvariantCulture),
        _ => message.ToString(),
    };
}
