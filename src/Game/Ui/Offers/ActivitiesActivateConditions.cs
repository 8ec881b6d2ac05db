using Newtonsoft.Json;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Conditions;

namespace Skirmish.Ui.Offers;

/// <summary>An entry of "show_offers".</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ActivitiesActivateConditions
{
    /// <summary>The position is not saved, so every run starts at the first id.</summary>
    public LoopedQueue<string> Sequence => field ??= new(ActivityIds ?? [], startIndex: 0);

    [JsonProperty("sequence")] public string[]? ActivityIds { get; init; }

    /// <summary>If empty, the placement follows the result of the previous battle.</summary>
    [JsonProperty("placement")] public string? Placement { get; init; }

    /// <summary>
    /// Opens each activity's popup only once ever, with the menu, and later starts the activity without it.
    /// </summary>
    [JsonProperty("isIntroduction")] public bool IsIntroduction { get; init; }

    [JsonProperty("conditions")] public ICondition[]? Conditions { get; init; }
}
