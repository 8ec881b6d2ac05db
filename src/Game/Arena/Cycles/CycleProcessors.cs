using Skirmish.Arena.Repositories;
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Cycles;

public interface ICycleProcessor
{
    /// <summary>Returns the cycle that contains the current time.</summary>
    ArenaCycleData GetStartCycleData();
}

public sealed class DailyCycleProcessor(IDatetimeService clock) : ICycleProcessor
{
    public const int SecondsPerDay = 24 * 60 * 60;

    public ArenaCycleData GetStartCycleData() => new(clock.Now.Date.ToTimestamp(), SecondsPerDay);
}

/// <param name="duration">In seconds.</param>
/// <param name="isStartFromCurrentTime">Starts on the current day instead of the last Monday.</param>
public sealed class SeasonCycleProcessor(IDatetimeService clock, int duration, bool isStartFromCurrentTime) : ICycleProcessor
{
    public ArenaCycleData GetStartCycleData()
    {
        var now = clock.Now;
        var start = (isStartFromCurrentTime ? now.Date : now.StartOfWeek()).ToTimestamp();
        // A season that is shorter than the time since its start would already be over.
        var elapsedSeasons = (now.ToTimestamp() - start) / duration;
        return new(start + elapsedSeasons * duration, duration);
    }
}
