using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Race;

/// <summary>The last period of the race that this device has seen. Times are timestamps.</summary>
[JsonVersion(1)]
public sealed record RaceEventCycleData
{
    [JsonProperty("version")] public int Version => 1;
    [JsonProperty("event_end_time")] public long EventEndTime { get; init; }
    [JsonProperty("event_start_time")] public long EventStartTime { get; init; }

    /// <summary>When the period was first activated on this device.</summary>
    [JsonProperty("real_event_start_time")] public long RealEventStartTime { get; init; }

    /// <summary>The period's result has not been reported yet.</summary>
    [JsonProperty("is_event_active")] public bool IsEventActive { get; init; }

    // Converts ticks to timestamps. The migration of the whole save may have converted them already, without setting "version".
    internal static JObject Migrate_1(JObject json)
    {
        if ((int?)json["version"] > 0) return json;
        foreach (var name in (string[])["event_end_time", "event_start_time", "real_event_start_time"])
            if ((long?)json[name] is { } ticks && ticks >= DateTime.UnixEpoch.Ticks)
                json[name] = new DateTime(ticks).ToTimestamp();
        return json;
    }
}
