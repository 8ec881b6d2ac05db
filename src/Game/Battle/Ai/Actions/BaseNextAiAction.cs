/*
 * Adds the link to the following action; a null link ends the cycle when returned.
 */
using Newtonsoft.Json;

namespace Skirmish.Battle.Ai.Actions;

public abstract class BaseNextAiAction : BaseAiAction
{
    [JsonProperty("nextAction", NullValueHandling = NullValueHandling.Ignore), JsonConverter(typeof(AiActionConverter))]
    public BaseAiAction? nextAction;
}
