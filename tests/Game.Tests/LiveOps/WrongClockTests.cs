using Skirmish.Events.Quests;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.Playtest;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class WrongClockTests : MenuJourneyTest
{
    private static readonly string[] events =
        ["race_event", "battle_pass", "front_line_supplies", "summon", "weekly_shop", "daily_quests", "weekly_quests"];

    [Fact]
    public void Every_event_runs_again_after_one_run_with_the_clock_a_year_ahead()
    {
        StartInMenu(level: 66);
        AssertAllRun();

        MoveClock(TimeSpan.FromDays(365));
        Restart();
        MoveClock(-TimeSpan.FromDays(365));
        Restart();
        AssertAllRun();
    }

    private void AssertAllRun()
    {
        var now = Game.Get<IDatetimeService>().Now;
        var activities = Game.Get<IActivitiesService>().ActiveActivities.Values
            .Where(activity => activity.GetParameter<StartTimeParameter>()!.Value.FromTimestamp() <= now)
            .Select(activity => activity.Id);
        var quests = Game.Service<IQuestsService>().QuestsManagers.Values
            .Where(list => list.Cycle.StartTime <= now).Select(list => list.Id);
        string[] running = [.. activities, .. quests];
        Assert.All(events, name => Assert.Contains(running, id => id.StartsWith(name)));
    }
}
