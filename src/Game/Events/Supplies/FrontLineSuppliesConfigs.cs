using Newtonsoft.Json;
using Skirmish.Events.Quests;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Events.Supplies;

public sealed class FrontLineSuppliesConfigs
{
    [JsonProperty("frontLineSuppliesConfigsArray")]
    public FrontLineSuppliesConfig[] FrontLineSuppliesConfigsArray { get; init; } = [];
}

public sealed class FrontLineSuppliesConfig
{
    [JsonProperty("id"), RequiredContent] public string Id { get; init; } = "";

    /// <summary>Decides when the event runs. Null if the record is unreadable.</summary>
    [JsonProperty("activity")] public IActivity? Activity { get; init; }

    /// <summary>By row and column. The last row and the last column are the chests.</summary>
    [JsonProperty("questConfigsGrid"), RequiredContent] public QuestConfig[,] QuestConfigsGrid { get; init; } = { };
}
