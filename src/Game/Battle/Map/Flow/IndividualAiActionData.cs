using Newtonsoft.Json;
using static Skirmish.Battle.Map.LevelBehaviour;

namespace Skirmish.Battle.Map.Flow;

/// <summary>A settings asset with AI scripts. Battles read their scripts from the level data instead.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class IndividualAiActionData
{
    [JsonProperty("individualsAiActions")]
    public IReadOnlyList<IndividualsAiActions> IndividualsAiActions { get; private set; } = [];

    public void SetData(IEnumerable<IndividualsAiActions> scripts) => IndividualsAiActions = [.. scripts];
}
