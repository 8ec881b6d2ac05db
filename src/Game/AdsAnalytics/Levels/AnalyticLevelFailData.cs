using Newtonsoft.Json;

namespace Skirmish.AdsAnalytics.Levels;

/// <summary>Counts the failures and restarts of a level since it was last started afresh or won.</summary>
public record struct AnalyticLevelFailData(
    [property: JsonProperty("level_index")] int LevelIndex,
    [property: JsonProperty("fails_count")] int BeforeFailsCount);
