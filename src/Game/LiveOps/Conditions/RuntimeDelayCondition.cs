/*
 * Limits how often something can happen by remembering, in memory only, when each condition last
 * passed.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;

namespace Skirmish.LiveOps.Conditions;

/// <summary>True at most once per <see cref="Delay"/> seconds, starting with the first check of a run.</summary>
public sealed class RuntimeDelayCondition(int delay) : ICondition
{
    public string Key => "runtime_delay";
    [JsonProperty("delay")] public int Delay { get; } = delay;
}

public sealed class RuntimeDelayConditionProcessor(IDatetimeService datetimeService) : IConditionProcessor<RuntimeDelayCondition>
{
    /// <summary>
    /// Keyed by reference, so two conditions with equal delays keep separate times.
    /// </summary>
    private readonly Dictionary<RuntimeDelayCondition, DateTime> lastCalls = [];

    public bool Check(RuntimeDelayCondition condition)
    {
        var now = datetimeService.Now;
        if (lastCalls.TryGetValue(condition, out var last) && now < last.AddSeconds(condition.Delay)) return false;
        // Only a passing check moves the time: with a delay of 60, checks at 0, 30 and 60 seconds
        // give true, false, true.
        lastCalls[condition] = now;
        return true;
    }
}
