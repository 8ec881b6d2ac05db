using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Ai.Actions;

/// <summary>A node of an opponent's action graph.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class BaseAiAction : IJsonConvertable
{
    [JsonProperty("key")] public abstract string Key { get; }

    /// <summary>Performs the action and returns the next one, or null to end the cycle.</summary>
    public abstract Task<BaseAiAction?> Invoke(AiActionData data, CancellationToken token);

    protected static Task<BaseAiAction?> Continue(BaseAiAction? next) => Task.FromResult(next);

    protected static Task<BaseAiAction?> EndCycle() => Continue(null);

    /// <summary>Waits a random span of game time, rounded to milliseconds.</summary>
    protected static Task Pause(float minSeconds, float maxSeconds, CancellationToken token) =>
        GameTime.Delay(Math.Round(Host.Current.Random.Range(minSeconds, maxSeconds), 3), token);
}
