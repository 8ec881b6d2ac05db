using Newtonsoft.Json;
using Skirmish.Data;

namespace Skirmish.Events.Passes.Columns;

/// <summary>The ownership of one column. Saved pending payments depend on the misspelt JSON name.</summary>
public sealed record BattlePassColumnReward(
    [property: JsonProperty("battleBassId")] string BattlePassId,
    [property: JsonProperty("columnId")] string ColumnId) : IReward
{
    [JsonProperty("key")] public string Key => "battle_pass_column";
}
