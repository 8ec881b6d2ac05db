/*
 * Checks what LogsRepository keeps of the messages written to the host log while it exists, and
 * how it lays them out as text.
 */
using Skirmish.Debug.Logs;

namespace Skirmish.Game.Tests.Debug;

public sealed class LogsRepositoryTests : GameTest
{
    [Fact]
    public void The_oldest_entries_are_dropped_above_the_limit()
    {
        Host.Log.PrintToConsole = false;
        using var logs = new LogsRepository();
        // The loop bound is inclusive, so one entry more than the limit is written and "0" has to
        // go.
        for (var i = 0; i <= LogsRepository.MAX_CAPACITY; i++) Host.Log.Info($"{i}");
        var entries = logs.GetEntries();
        Assert.Equal(LogsRepository.MAX_CAPACITY, entries.Length);
        Assert.Equal(("1", $"{LogsRepository.MAX_CAPACITY}"), (entries[0].Condition, entries[^1].Condition));
    }

    [Fact]
    public void A_log_file_lists_all_entries()
    {
        Host.Log.PrintToConsole = false;
        using var logs = new LogsRepository();
        Host.Log.Info("First");
        Host.Log.Write(new LogEntry(LogLevel.Exception, "Second", "at Main()"));
        // An entry without a stack trace leaves an empty line before the dashes.
        Assert.Matches(
            @"^\[\d{4}-\d\d-\d\d \d\d-\d\d-\d\d\] Log: First\n\n-{20}\n\[.+\] Exception: Second\nat Main\(\)\n-{20}\n$",
            logs.GetLogs());
    }
}
