/*
 * Holds an optional win flag and a list of strings, with null read as empty, and offers the list
 * as a looped queue.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Conditions;

namespace Skirmish.Offers.Conditions;

/// <summary>It has no processor, so checking it throws.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CanTriggerSequenceOfferCondition(bool? isWin, string[]? sequence) : ICondition
{
    [JsonProperty("sequence")] private readonly string[] sequence = sequence ?? [];

    public string Key => "can_trigger_sequence_offer";
    [JsonProperty("isWin")] public bool? IsWin { get; } = isWin;
    /// <summary>
    /// Built on first access and then kept, so later readers share one queue.
    /// </summary>
    public LoopedQueue<string> Sequence => field ??= new(sequence, startIndex: 0);
}
