using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Cycles;

/// <summary>Supplies the start and the duration in seconds of a period that is started now.</summary>
public interface ICycleProcessor
{
    long StartTimestamp { get; }
    long Duration { get; }
}

public sealed class DayCycleProcessor(IDatetimeService datetimeService, long duration) : ICycleProcessor
{
    public long StartTimestamp => datetimeService.Now.Date.ToTimestamp();
    public long Duration => duration;
}

public sealed class WeekCycleProcessor(IDatetimeService datetimeService, long duration) : ICycleProcessor
{
    public long StartTimestamp => datetimeService.Now.StartOfWeek().ToTimestamp();
    public long Duration => duration;
}
