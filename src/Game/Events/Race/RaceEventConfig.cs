using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Events.Progress;

namespace Skirmish.Events.Race;

/// <summary>The section "race_event_config". Without an activity id there is no race.</summary>
public sealed record RaceEventConfig
{
    public string? ActivityId { get; init; }

    /// <summary>The boost units that every bot gets <see cref="FirstBoostTime"/> seconds after the start of a stage.</summary>
    public int FirstBoostCount { get; init; }

    public long FirstBoostTime { get; init; }

    /// <summary>One boost unit, as a fraction of the stage's level count.</summary>
    public float BotBoostCoefficient { get; init; }

    /// <summary>Each bot advances by this fraction of the player's progress. A stage uses the largest ones.</summary>
    public float[] BotDifficultyCoefficients { get; init; } = [];

    public WinLevelProgressConfig WinLevelProgressConfig { get; init; } = null!;
    public List<RaceEventStageParameters> StageParameters { get; init; } = [];
    public RaceEventCommonViewConfig CommonViewConfig { get; init; } = new();

    /// <summary>Returns why the race cannot run, or null if it can.</summary>
    public string? FindError() => this switch
    {
        { WinLevelProgressConfig: null } => "'winLevelProgressConfig' is missing",
        { StageParameters: not { Count: > 0 } } => "'stageParameters' is empty",
        _ when StageParameters.Exists(stage => stage is not { LevelCount: > 0, AdditionalBoostTime: > 0, BotCount: > 0 }) =>
            "'levelToFinishCount', 'additionalBoostTime' and 'botCount' must be above 0",
        _ when StageParameters.Max(stage => stage.BotCount) > (BotDifficultyCoefficients?.Length ?? 0) =>
            "'botDifficultyCoefficients' needs one value per bot",
        _ => null,
    };
}

public sealed record RaceEventStageParameters
{
    [JsonProperty("id")] public string ID { get; init; } = "";
    [JsonProperty("levelToFinishCount")] public int LevelCount { get; init; }
    public IReward[] Rewards { get; init; } = [];
    public RaceEventStageViewConfig StageViewConfig { get; init; } = new();
    public int BotCount { get; init; }

    /// <summary>Seconds from the start of the stage until it is lost.</summary>
    public float TimeToLoose { get; init; }

    /// <summary>Seconds per boost unit. These units go to every bot except the strongest.</summary>
    public float AdditionalBoostTime { get; init; }

    /// <summary>The steps that the strongest bot gains once, by the player's progress that triggers them.</summary>
    [JsonProperty("movingBotBoostParameter")]
    public Dictionary<int, int> BoostBotOnSpecificLevelParameters { get; init; } = [];
}

/// <summary>The sprite paths are names in the atlas "RaceEventIconsAtlas".</summary>
public sealed record RaceEventStageViewConfig(
    string StageNameLocalizationKey = "", string DescriptionBackSpritePath = "", string MembersBackSpritePath = "",
    string BiomeSpritePath = "", string ChestSpritePath = "", string ChestOpenSpritePath = "", string BorderSpritePath = "");

public sealed record RaceEventCommonViewConfig(string PlayerCopterSpritePath = "", string BotCopterSpritePath = "");
