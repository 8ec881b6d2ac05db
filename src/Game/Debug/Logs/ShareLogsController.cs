/*
 * Appends the captured log text to a text file named after the moment this object was created,
 * then hands the file's path to a sharer chosen by platform and options. Share writes before it
 * shares, so the file exists and holds the newest text when its path is passed on.
 */
using System.Globalization;

namespace Skirmish.Debug.Logs;

/// <summary>Captures the log and writes it to a file on request. All shares of one run append to the same file.</summary>
public sealed class ShareLogsController : IDisposable
{
    private readonly IShareLogs shareLogs = CreateShareLogs();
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
        // Creating a directory that already exists does nothing, so repeated writes need no check.
        Directory.CreateDirectory(Path.GetDirectoryName(LogsPath)!);
        File.AppendAllText(LogsPath, Logs.GetLogs() + '\n');
    }

    public void Dispose() => Logs.Dispose();

    private static IShareLogs CreateShareLogs() => Host.Current.Options.PhoneCalls switch
    {
        null => new FolderShareLogs(),
        var phone => OperatingSystem.IsIOS() ? new IOSShareLogs(phone) : new AndroidShareLogs(phone),
    };
}
