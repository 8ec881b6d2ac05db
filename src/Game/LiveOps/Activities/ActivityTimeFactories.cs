using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Activities;

/// <summary>Computes an activity's start time on the game clock.</summary>
public interface IActivityTimeFactory
{
    DateTime Start(IStartTimeParameter? parameter);
}

public sealed class NowActivityTimeFactory(IDatetimeService datetimeService) : IActivityTimeFactory
{
    public DateTime Start(IStartTimeParameter? parameter) => datetimeService.Now;
}

public sealed class TodayActivityTimeFactory(IDatetimeService datetimeService) : IActivityTimeFactory
{
    public DateTime Start(IStartTimeParameter? parameter) => datetimeService.Now.Date;
}

/// <summary>A weekday later than today gives a start time in the future.</summary>
public sealed class WeeklyActivityTimeFactory(IDatetimeService datetimeService) : IActivityTimeFactory
{
    private const int MAX_WEEK_DAYS = 7;

    public DateTime Start(IStartTimeParameter? parameter) =>
        datetimeService.Now.StartOfWeek()
            .AddDays(Math.Clamp(((WeekStartTimeParameter)parameter!).DayOfWeek, 1, MAX_WEEK_DAYS) - 1);
}
