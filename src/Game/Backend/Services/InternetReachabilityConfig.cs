/*
 * Settings for InternetReachabilityService, which reads them through the interface at each use
 * instead of copying them. The record binds each one to a JSON name and supplies the value that
 * applies when the JSON leaves it out.
 */
using Newtonsoft.Json;

namespace Skirmish.Backend.Services;

/// <summary>All durations are in seconds.</summary>
public interface IInternetReachabilityConfig
{
    /// <summary>If empty, no request is sent and the internet counts as reachable.</summary>
    string CheckUrl { get; }

    bool CanCheckOnAppStart { get; }
    bool CanCanCheckOnAppFocus { get; }
    bool CanCheckPeriodic { get; }
    /// <summary>
    /// Least age of the last probe before a tick starts another: with the defaults, 60 seconds
    /// while reachable and 5 while not.
    /// </summary>
    int CheckIntervalReachable { get; }
    int CheckIntervalUnreachable { get; }
    int CheckTimeout { get; }
    /// <summary>
    /// Time between ticks. The check intervals are compared only on a tick, so they cannot act more
    /// finely than this.
    /// </summary>
    int IntervalPeriodicUpdate { get; }
}

public sealed record InternetReachabilityConfig : IInternetReachabilityConfig
{
    public static InternetReachabilityConfig Default { get; } = new();

    /// <summary>
    /// Settable, unlike the others: a probe compares it before and after its request and runs again
    /// if it has changed.
    /// </summary>
    [JsonProperty("check_url")] public string CheckUrl { get; set; } = "";
    [JsonProperty("can_check_on_app_start")] public bool CanCheckOnAppStart { get; init; } = true;
    [JsonProperty("can_check_on_app_focus")] public bool CanCanCheckOnAppFocus { get; init; } = true;
    [JsonProperty("can_check_periodic")] public bool CanCheckPeriodic { get; init; } = true;
    [JsonProperty("check_interval_reachable")] public int CheckIntervalReachable { get; init; } = 60;
    [JsonProperty("check_interval_unreachable")] public int CheckIntervalUnreachable { get; init; } = 5;
    [JsonProperty("check_timeout")] public int CheckTimeout { get; init; } = 5;
    [JsonProperty("interval_periodic_update")] public int IntervalPeriodicUpdate { get; init; } = 1;
}
