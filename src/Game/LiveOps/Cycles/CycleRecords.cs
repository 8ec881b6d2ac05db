using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Cycles;

/// <summary>One period of a cycle. The duration is in seconds.</summary>
public sealed record CycleData(
    [property: JsonProperty("start_timestamp")] long StartTimestamp,
    [property: JsonProperty("duration"), JsonConverter(typeof(SavedNumberConverter), 0L, CycleData.MaxDuration)]
    long Duration)
{
    /// <summary>
    /// 50 years. Configured periods are cut to it, because a longer duration in the save, such as int.MaxValue, counts as damaged.
    /// </summary>
    public const long MaxDuration = 50 * SavedNumberConverter.SecondsPerYear;
}

/// <summary><see cref="CycleNumber"/> is the number of periods that ended before this one.</summary>
public readonly record struct CycleStartData(CycleData CycleData, int CycleNumber);

/// <summary><see cref="CycleData"/> is null if no period was running.</summary>
public readonly record struct CycleEndData(bool IsBeforeEnd, CycleData? CycleData);

public sealed class StartCycleEvent;

public sealed class CompleteCycleEvent;
