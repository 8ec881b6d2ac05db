/*
 * Waits through the inherited Pause, which gets both configured bounds and the token, then returns
 * the next action for the caller's loop to invoke; null ends that chain.
 */
using Newtonsoft.Json;

namespace Skirmish.Battle.Ai.Actions;

public sealed class TimerAiAction : BaseNextAiAction
{
    [JsonProperty("mins"), JsonPropertyAlias("minSeconds")] public float minSeconds;
    [JsonProperty("maxs"), JsonPropertyAlias("maxSeconds")] public float maxSeconds;

    public override string Key => "timer_action";

    public override async Task<BaseAiAction?> Invoke(AiActionData data, CancellationToken token)
    {
        await Pause(minSeconds, maxSeconds, token);
        return nextAction;
    }
}
