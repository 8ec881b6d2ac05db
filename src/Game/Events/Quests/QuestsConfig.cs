using Newtonsoft.Json;
using Skirmish.Data.Rewards;
using Skirmish.Events.Progress;
using Skirmish.LiveOps.Cycles;

namespace Skirmish.Events.Quests;

/// <summary>One list of quests, such as the daily one.</summary>
public sealed class QuestsConfig
{
    /// <summary>Names the list's storage scope and prefixes its analytics values.</summary>
    [JsonProperty("id"), RequiredContent] public string Id { get; init; } = "";

    [JsonProperty("header")] public string Header { get; init; } = "";
    [JsonProperty("information")] public string Information { get; init; } = "";

    /// <summary>Not configurable: quests count from the first level, also while their list is hidden.</summary>
    [JsonProperty("enableAfterLevel")] public int EnableAfterLevel => 0;

    /// <summary>The list is shown, and its cycles start, once this level is completed. -1 means never.</summary>
    [JsonProperty("enableViewAfterLevel")] public int EnableViewAfterLevel { get; init; }

    /// <summary>The sets of quests, which the cycles use in rotation.</summary>
    [JsonProperty("quests"), RequiredContent] public QuestConfig[][] Quests { get; init; } = [];

    /// <summary>The progress chests, in display order.</summary>
    [JsonProperty("progress"), RequiredContent] public QuestsProgressConfig[] Progress { get; init; } = [];

    [JsonProperty("cycleData"), RequiredContent] public ICycleData CycleData { get; init; } = null!;
}

public sealed class QuestConfig
{
    [JsonProperty("id"), RequiredContent] public string Id { get; init; } = "";
    [JsonProperty("icon")] public string Icon { get; init; } = "";

    /// <summary>A text key. Both the key and its text may contain {0} for the target.</summary>
    [JsonProperty("description")] public string Description { get; init; } = "";

    [JsonProperty("targetProgress")] public int TargetProgress { get; init; }

    /// <summary>An unreadable reward is null.</summary>
    [JsonProperty("rewards")] public IClientReward?[] Rewards { get; init; } = [];

    [JsonProperty("progress"), RequiredContent] public IProgressConfig Progress { get; init; } = null!;

    /// <summary>The navigation path to the screen where the quest can be progressed.</summary>
    [JsonProperty("path")] public string Path { get; init; } = "";
}

/// <summary>A progress chest.</summary>
public sealed class QuestsProgressConfig
{
    /// <summary>
    /// Names a scope inside the list's, so it must not be "cycle_data", "cycle_number", "progress" or "quests".
    /// </summary>
    [JsonProperty("id"), RequiredContent] public string Id { get; init; } = "";

    /// <summary>In quest points.</summary>
    [JsonProperty("targetProgress")] public int TargetProgress { get; init; }

    [JsonProperty("rewards")] public IClientReward?[] Rewards { get; init; } = [];
}
