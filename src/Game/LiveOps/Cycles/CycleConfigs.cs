using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Cycles;

/// <summary>
/// A cycle's configuration. Periods start at the beginning of the day or week, so a duration shorter than that would let a
/// period be over as soon as it starts.
/// </summary>
public interface ICycleData : IJsonConvertable
{
    [JsonProperty("durationSeconds")] long DurationSeconds { get; }
}

public sealed record DayCycleData(long DurationSeconds) : ICycleData
{
    public string Key => "daily";
}

public sealed record WeekCycleData(long DurationSeconds) : ICycleData
{
    public string Key => "weekly";
}
