namespace Skirmish.Engine.Hosting;

public enum LogLevel { Error, Assert, Warning, Info, Exception }

/// One line of the log, with the trace where there is one.
public readonly record struct LogEntry(LogLevel Level, string Text, string? Trace = null);

/// The host's log. Any thread may write; hearers are called on the writing thread.
public sealed class Log
{
    /// Every line, before it is printed.
    public event Action<LogEntry>? Written;

    /// Whether lines also go to the console.
    public bool IsPrinted { get; set; } = true;

    public void Info(string text) => Write(new LogEntry(LogLevel.Info, text));
    public void Warning(string text) => Write(new LogEntry(LogLevel.Warning, text));
    public void Error(string text) => Write(new LogEntry(LogLevel.Error, text));

    public void Exception(Exception error, string? during = null)
    {
        var text = $"{error.GetType().Name}: {error.Message}";
        Write(new LogEntry(LogLevel.Exception, during == null ? text : $"{during}: {text}", error.ToString()));
    }

    /// Runs the work; an error ends here, in the log.
    public void Guard(Action work)
    {
        try { work(); }
        catch (Exception error) { Exception(error); }
    }

    public void Write(LogEntry entry)
    {
        Written?.Invoke(entry);
        if (!IsPrinted) return;
        var output = entry.Level == LogLevel.Info ? Console.Out : Console.Error;
        output.WriteLine(entry.Trace == null ? entry.Text : $"{entry.Text}\n{entry.Trace}");
    }
}
