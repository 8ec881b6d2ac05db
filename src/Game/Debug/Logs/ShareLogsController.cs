using System.Globalization;

namespace Skirmish.Debug.Logs;

/// <summary>Offers a log file to the player's other programs.</summary>
public interface IShareLogs
{
    void Share(string logsFilePath);
}

/// <summary>Opens the file's folder.</summary>
public sealed class FolderShareLogs : IShareLogs
{
    public void Share(string logsFilePath) => Host.Current.DeviceInfo.Open(Path.GetDirectoryName(logsFilePath)!);
}

/// <summary>Captures the log and writes it to a file on request. All shares of one run append to the same file.</summary>
public sealed class ShareLogsController : IDisposable
{
    private readonly IShareLogs shareLogs = new FolderShareLogs();
    private readonly DateTime startTime = DateTime.Now;

    public LogsRepository Logs { get; } = new();

    public string LogsPath => Path.Combine(Host.Current.Options.UserFolder ?? Path.GetTempPath(), "logs",
        string.Create(CultureInfo.InvariantCulture, $"Logs_{startTime:yyyy-MM-dd HH-mm-ss}.txt"));

    public void Share()
    {
        WriteLogs();
        shareLogs.Share(LogsPath);
    }

    public void WriteLogs()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(LogsPath)!);
        File.AppendAllText(LogsPath, Logs.GetLogs() + '\n');
    }

    public void Dispose() => Logs.Dispose();
}
