using Newtonsoft.Json;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Activities.Parameters;

/// <summary>Selects how the start time is computed at activation. Without one, the start time is the current time.</summary>
public interface IStartTimeParameter : IParameterJson;

/// <summary>Starts today at 00:00.</summary>
public sealed class TodayStartTimeParameter : IStartTimeParameter
{
    public string Key => "from_today";
}

/// <summary>Starts at 00:00 of a day of the current week, from 1 (Monday) to 7 (Sunday).</summary>
public sealed class WeekStartTimeParameter(int dayOfWeek) : IStartTimeParameter
{
    public string Key => "week_start_point";
    [JsonProperty("dayOfWeek")] public int DayOfWeek { get; } = dayOfWeek;
}
