/*
 * Writes to the current host's log, either directly or, for the Pool methods, through LogOnce. All
 * Pool levels share one set of seen messages, and the returned bool tells whether this call wrote
 * an entry.
 */
namespace Skirmish.Framework.Tools;

/// <summary>Debug logging helpers. The <c>Pool</c> methods log each distinct message only once per run.</summary>
public static class DebugTools
{
    private static readonly HostLocal<HashSet<string>> loggedMessages = new(() => []);

    private static Log Log => Host.Current.Log;

    public static void LogObjectPath(this Transform t) => Log.Info(t.Object.Path);
    public static void LogObjectPath(this Transform t, string message) => Log.Info($"{t.Object.Path} {message}");
    /// <summary>
    /// Prints the static type T, not the runtime type of the value, so a null value works too.
    /// </summary>
    public static void LogObjectType<T>(T value, string message) => Log.Info($"[{typeof(T).Name}] {message}");

    public static bool LogPool(string message, SceneObject? target = null) => LogOnce(LogLevel.Log, message, target);
    public static bool LogWarningPool(string message, SceneObject? target = null) => LogOnce(LogLevel.Warning, message, target);
    public static bool LogErrorPool(string message, SceneObject? target = null) => LogOnce(LogLevel.Error, message, target);

    private static bool LogOnce(LogLevel level, string message, SceneObject? target)
    {
        // The key is the bare message, without level or target: after a warning "x" for one
        // object, an error "x" for another is dropped.
        if (!loggedMessages.Value.Add(message)) return false;
        Log.Write(new LogEntry(level, target == null ? message : $"{message} ({target.Path})"));
        return true;
    }
}
