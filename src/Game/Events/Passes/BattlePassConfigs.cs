using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Events.Progress;

namespace Skirmish.Events.Passes;

/// <summary>The section "battle_pass".</summary>
public sealed record BattlePassesConfig
{
    /// <summary>The order in which the passes take turns.</summary>
    [JsonProperty("activity_id_queue")] public string[] ActivityIdQueue { get; init => field = value ?? []; } = [];

    [JsonProperty("battle_pass_configs")] public BattlePassConfig[] BattlePassConfigs { get; init => field = value ?? []; } = [];
}

/// <param name="Id">Also the id of the pass's activity.</param>
/// <param name="LastChanceCountLevels">How many levels beyond the reached one a last-chance column includes.</param>
/// <param name="IsSequentialPurchase">Paid columns must be bought in order.</param>
/// <param name="AmountPointsToNextLevel">Element i is the points needed to get from level i to level i + 1.</param>
public sealed record BattlePassConfig(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("hasLastChance")] bool HasLastChance,
    [property: JsonProperty("lastChanceCountLevels")] int LastChanceCountLevels,
    [property: JsonProperty("isSequentialPurchase")] bool IsSequentialPurchase,
    [property: JsonProperty("baseProgressConfigs")] IProgressConfig[] BaseProgressConfigs,
    [property: JsonProperty("battlePassColumnConfigs")] BattlePassColumnConfig[] BattlePassColumnConfigs,
    [property: JsonProperty("amountPointsToNextLevel")] int[] AmountPointsToNextLevel,
    [property: JsonProperty("battlePassRenewableLevelConfig")] BattlePassRenewableLevelConfig BattlePassRenewableLevelConfig,
    [property: JsonProperty("battlePassViewConfig")] BattlePassViewConfig BattlePassViewConfig);

/// <param name="BattlePassLevelRewards">One entry per level, starting at level 0.</param>
public sealed record BattlePassColumnConfig(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("battlePassRewardColumns")] BattlePassLevelReward[] BattlePassLevelRewards,
    [property: JsonProperty("price")] IPrice Price)
{
    [JsonIgnore] public bool IsFree => Price is FreePrice;
}

public sealed record BattlePassLevelReward([property: JsonProperty("battlePassRewards")] IReward[] BattlePassRewards);

/// <summary>The level that repeats after the last one.</summary>
public sealed record BattlePassRenewableLevelConfig(
    [property: JsonProperty("levelPoints")] int LevelPoints,
    [property: JsonProperty("battlePassRewards")] IReward[] BattlePassRewards);
