/*
 * Checks that a log file holds its entries at once, survives a restart of the host, is private to
 * the user, belongs to one running copy and stays within its size limit. Each test writes to a
 * temporary folder of its own, then uses Close to end the log and read the text back.
 */
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests.Device;

public sealed class LogFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Entries_of_a_run_and_its_restarts_are_in_the_file_at_once()
    {
        File.WriteAllText(Path.Combine(folder, "log.txt"), "previous run");
        using var log = new LogFile(folder);
        using var host = new Host(new HostOptions { LogFile = log });
        host.Log.PrintToConsole = false;
        host.Log.Exception(new InvalidOperationException("first"));
        host.Restart();
        host.Step();
        Host.Current.Log.Info("second");

        // Taken before the log is closed, so equal lengths prove that nothing was still waiting in
        // a buffer. This compares bytes with characters and therefore needs a log of plain ASCII
        // text.
        var length = new FileInfo(log.FileName).Length;
        var text = Close(log);
        Assert.Equal(length, text.Length);
        Assert.Matches(@"(?s) on .*\n[\d:.]+ Exception: InvalidOperationException: first.*Log: second\s*$", text);
        Assert.DoesNotContain("previous run", text);
    }

    /// <summary>Includes the parent folders, which the first start of a profile creates too.</summary>
    [Fact]
    public void New_folder_of_the_save_is_closed_to_other_users()
    {
        if (OperatingSystem.IsWindows()) return;
        using var log = new LogFile(Path.Combine(folder, "new", "profiles", "anna"));
        // Climbs from the log's folder through "profiles" to "new" and stops before the temporary
        // folder, which the log did not create.
        for (var path = Path.GetDirectoryName(log.FileName)!; path != folder; path = Path.GetDirectoryName(path)!)
            Assert.Equal(
                UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(path));
    }

    [Fact]
    public void Second_copy_leaves_the_file_alone_until_the_first_has_ended()
    {
        using var first = new LogFile(folder);
        first.Write(new LogEntry(LogLevel.Log, "first copy"));
        using var second = new LogFile(folder);
        second.Write(new LogEntry(LogLevel.Error, "already running"));
        first.Write(new LogEntry(LogLevel.Log, "goes on"));
        var text = Close(first);
        Assert.Matches("(?s)first copy.*goes on", text);
        Assert.DoesNotContain("already running", text);

        // The same second log, whose earlier entry was dropped, can write now that Close has ended
        // the first.
        second.Write(new LogEntry(LogLevel.Log, "second copy"));
        Assert.Matches("(?s) on .*second copy", Close(second));
    }

    [Fact]
    public void Endless_errors_keep_the_first_and_the_last_entries_of_a_limited_file()
    {
        using var log = new LogFile(folder);
        // More than five million characters in all. The space before the number in the pattern
        // below keeps entry 0 from being confused with entry 10.
        for (var number = 0; number < 5000; number++) log.Write(new LogEntry(LogLevel.Error, $"{number}.", new string('x', 1000)));
        var text = Close(log);
        Assert.InRange(text.Length, LogFile.MaxBytes / 2, LogFile.MaxBytes);
        Assert.Matches(@"(?s) 0\..* 4999\.", text);
    }

    /// <summary>
    /// Disposes the log before reading. The caller's using disposes it again, so a second Dispose
    /// has to be harmless.
    /// </summary>
    private static string Close(LogFile log)
    {
        log.Dispose();
        return File.ReadAllText(log.FileName);
    }
}
