using System.Text;

namespace Skirmish.Debug.Logs;

/// <summary>Keeps the last entries of the log, which any thread may write.</summary>
public sealed partial class LogsRepository : IDisposable
{
    public const int MAX_CAPACITY = 100000;

    private static readonly string separator = new('-', 20);

    private readonly Log log = Host.Current.Log;
    private readonly Queue<LogData> logs = [];

    public LogsRepository() => log.Written += CacheLogs;

    /// <summary>The number of entries written so far, including those that have been dropped.</summary>
    public long Version { get; private set; }

    /// <summary>The oldest entry first.</summary>
    public LogData[] GetEntries()
    {
        lock (logs) return [.. logs];
    }

    /// <summary>All entries as the text of a log file.</summary>
    public string GetLogs()
    {
        var text = new StringBuilder();
        foreach (var entry in GetEntries()) text.Append(entry).Append('\n').Append(separator).Append('\n');
        return text.ToString();
    }

    public void Clear()
    {
        lock (logs)
        {
            logs.Clear();
            Version++;
        }
    }

    public void Dispose() => log.Written -= CacheLogs;

    private void CacheLogs(LogEntry entry)
    {
        lock (logs)
        {
            if (logs.Count >= MAX_CAPACITY) logs.Dequeue();
            logs.Enqueue(new LogData(DateTime.Now, entry.Text, entry.StackTrace ?? "", entry.Level));
            Version++;
        }
    }
}
