/*
 * Picks the day or week processor by the runtime type of the configuration and passes on its
 * duration; null or another type throws.
 */
using Skirmish.Framework.Datetime;

namespace Skirmish.LiveOps.Cycles;

public sealed class CycleProcessorFactory(IDatetimeService datetimeService)
{
    public ICycleProcessor GetCycleProcessor(ICycleData? cycleData) => cycleData switch
    {
        DayCycleData => new DayCycleProcessor(datetimeService, cycleData.DurationSeconds),
        WeekCycleData => new WeekCycleProcessor(datetimeService, cycleData.DurationSeconds),
        _ => throw new ArgumentOutOfRangeException(nameof(cycleData), cycleData, "Unknown cycle kind."),
    };
}
