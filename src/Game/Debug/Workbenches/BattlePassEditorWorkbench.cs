/*
 * Turns battle pass and activity records into JSON text and back. A caller fills battlePasses or
 * activities and runs the matching Serialize method, which writes the text to a string field that
 * the matching Deserialize method reads. Results go to separate arrays, so the source records stay
 * available for comparison.
 */
using Newtonsoft.Json;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Events.Passes;
using Skirmish.Events.Progress;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Debug.Workbenches;

/// <summary>Prepares the passes of the section "battle_pass" and their activities.</summary>
public sealed class BattlePassEditorWorkbench : EditorWorkbench
{
    public BattlePassConfig[] battlePasses = [], deserializedBattlePasses = [];
    public IActivity[] activities = [], deserializedActivities = [];
    public string battlePassJson = "", activityJson = "";

    /// <summary>
    /// Builds new converters at each access, so no converter state passes from one run to the next.
    /// </summary>
    private static JsonConverter[] BattlePassConverters =>
        [new RewardsConverter(), new RewardConverterRead(), new ExtendedPriceConverterRead(), new ProgressConfigConverter()];

    private static JsonConverter[] ActivityConverters =>
    [
        new ActivityConvertRead(), new ActivityConditionRead(), new ConditionConverterRead(), new ParameterJsonConverterRead(),
    ];

    public void SerializeBattlePass() => battlePassJson = Serialize(battlePasses, BattlePassConverters);

    /// <summary>
    /// Replaces the whole array. The JSON text null gives an empty array, while malformed text
    /// throws and leaves the previous one.
    /// </summary>
    public void DeserializeBattlePass() =>
        deserializedBattlePasses = Deserialize<BattlePassConfig>(battlePassJson, BattlePassConverters);

    public void SerializeActivity() => activityJson = Serialize(activities, ActivityConverters);

    public void DeserializeActivity() => deserializedActivities = Deserialize<IActivity>(activityJson, ActivityConverters);
}
