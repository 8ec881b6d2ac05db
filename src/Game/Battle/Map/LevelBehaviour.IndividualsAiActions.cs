/*
 * Holds one owner's script as level data. LevelScript collects these entries and hands the actions
 * to that owner's AI handler.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Battle.Map;

public sealed partial class LevelBehaviour
{
    /// <summary>Actions that one enemy runs in order before its normal AI starts.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed record IndividualsAiActions : IIndividualActionData
    {
        [JsonProperty("key")] public string Key => "default";
        [JsonProperty("o")] public Owner Owner { get; init; }

        /// <summary>
        /// A null list in the JSON keeps the empty default, but single entries can still be null.
        /// </summary>
        [JsonProperty("a", ItemConverterType = typeof(AiActionConverter), NullValueHandling = NullValueHandling.Ignore)]
        public IReadOnlyList<BaseAiAction?> Actions { get; init; } = [];
    }
}
