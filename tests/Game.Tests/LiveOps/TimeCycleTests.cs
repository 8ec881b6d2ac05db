/*
 * Checks when a TimeCycle starts and ends its daily and weekly periods, and what it stores and
 * reports. The test class is itself the start and end listener and writes each call to EventLog.
 * Cycles made by Create share one repository, so a new one goes on with the stored period.
 */
using Newtonsoft.Json;
using Skirmish.App;
using Skirmish.LiveOps.Cycles;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class TimeCycleTests : GameTest, IStartCycleListener, IEndCycleListener
{
    private readonly FixedClock clock = new(new DateTime(2025, 6, 8, 23, 59, 0));
    private readonly CycleRepository repository = new(new MemoryRepositoryService().Inner("quests").Build());

    /// <summary>
    /// The clock starts one minute before midnight on a Sunday. Start times are rounded down to the
    /// day or to Monday, so both periods end at the same midnight.
    /// </summary>
    [Theory]
    [InlineData("{key: 'daily', durationSeconds: 86400}", 8, 18)]
    [InlineData("{key: 'weekly', durationSeconds: 604800}", 2, 16)]
    public void Period_started_late_on_Sunday_ends_at_midnight_and_missed_periods_are_skipped(
        string config, int firstStartDay, int nextStartDay)
    {
        var cycle = Create(config);
        Assert.Throws<InvalidOperationException>(() => cycle.IsCycleEnd);
        cycle.Start();
        Assert.Equal((new DateTime(2025, 6, firstStartDay), new DateTime(2025, 6, 9)), (cycle.StartTime, cycle.EndTime));
        Assert.Throws<InvalidOperationException>(() => cycle.Start());
        Assert.Throws<InvalidOperationException>(() => cycle.End());

        clock.SetOffset(TimeSpan.FromMinutes(1));
        // The new instance has to find the running period in the repository, and a period counts
        // as over at its exact end time.
        cycle = Create(config);
        Assert.True(cycle.IsCycleEnd);
        clock.SetOffset(TimeSpan.FromDays(10));
        cycle.End();
        cycle.Start();
        // Ten days later the next period is the current one, not the one after the old. Skipped
        // periods get no calls and no numbers, so the next start is 1.
        Assert.Equal(new DateTime(2025, 6, nextStartDay), cycle.StartTime);
        Assert.Equal(["start 0", "before end: 0 True", "after end: 1 False", "start 1"], EventLog);
    }

    /// <summary>
    /// With 400 the period starts 400 days ahead of the later clock and is over; with -3 its start
    /// is only 3 days ahead and it goes on.
    /// </summary>
    [Theory]
    [InlineData(400, true)]
    [InlineData(-3, false)]
    public void Period_is_over_only_if_its_start_is_far_ahead(int wrongDays, bool isOver)
    {
        clock.SetOffset(TimeSpan.FromDays(Math.Max(wrongDays, 0)));
        var cycle = Create("{key: 'daily', durationSeconds: 86400}");
        cycle.Start();
        clock.SetOffset(TimeSpan.FromDays(Math.Min(wrongDays, 0)));
        Assert.Equal(isOver, cycle.IsCycleEnd);
    }

    void IStartCycleListener.CycleStart(CycleStartData data) => EventLog.Add($"start {data.CycleNumber}");

    /// <summary>
    /// Logs the repository as the listener sees it: before the end the old number and data are
    /// still there, after it the number is raised and the data is gone.
    /// </summary>
    void IEndCycleListener.CycleEnd(CycleEndData data) =>
        EventLog.Add($"{(data.IsBeforeEnd ? "before" : "after")} end: {repository.CycleNumber} {repository.CycleData != null}");

    private TimeCycle Create(string config)
    {
        var data = JsonConvert.DeserializeObject<ICycleData>(config, CommonConverters.JsonConverters);
        return new TimeCycle("test", repository, new CycleProcessorFactory(clock).GetCycleProcessor(data), clock, [this], [this]);
    }
}
