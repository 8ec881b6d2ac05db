namespace Skirmish.Engine.Hosting;

public enum LogLevel { Error, Assert, Warning, Log, Exception }

public readonly record struct LogEntry(LogLevel Level, string Text, string? StackTrace = null);

/// <summary>An exception whose cause can pass by itself, such as a lost connection. It is logged as a warning.</summary>
public interface ITemporaryError
{
    bool IsTemporary => true;
}

/// <summary>Any thread may write to the log; <see cref="Written"/> handlers run on the writing thread.</summary>
public sealed class Log
{
    /// <summary>Raised for every entry before it is printed.</summary>
    public event Action<LogEntry>? Written;

    /// <summary>Whether entries are also printed to the console.</summary>
    public bool PrintToConsole { get; set; } = true;

    public void Info(string text) => Write(new LogEntry(LogLevel.Log, text));
    public void Warning(string text) => Write(new LogEntry(LogLevel.Warning, text));
    public void Error(string text) => Write(new LogEntry(LogLevel.Error, text));

    public void Exception(Exception error, string? context = null)
    {
        var text = $"{error.GetType().Name}: {error.Message}";
        if (context != null) text = $"{context}: {text}";
        // A warning has no stack trace, which would contain the cause.
        if (error is ITemporaryError { IsTemporary: true })
            Warning(error.InnerException is { } cause && !text.Contains(cause.Message) ? $"{text} {cause.Message}" : text);
        else Write(new LogEntry(LogLevel.Exception, text, error.ToString()));
    }

    /// <summary>Runs the action and logs any exception instead of throwing it.</summary>
    public void RunGuarded(Action action)
    {
        try { action(); }
        catch (Exception error) { Exception(error); }
    }

    public void Write(LogEntry entry)
    {
        Written?.Invoke(entry);
        if (!PrintToConsole) return;
        var output = entry.Level == LogLevel.Log ? Console.Out : Console.Error;
        output.WriteLine(entry.StackTrace == null ? entry.Text : $"{entry.Text}\n{entry.StackTrace}");
    }
}
