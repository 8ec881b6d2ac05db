using Newtonsoft.Json;

namespace Skirmish.Battle.Ai.Actions;

/// <summary>Picks the next action by weight.</summary>
public sealed class RandomAiAction : BaseAiAction
{
    [JsonProperty("ra"), JsonPropertyAlias("returnActions")] public IReadOnlyList<WeightAction> returnActions = [];

    // Shared by all opponents that use the same settings asset.
    private WeightAction? previousWeightAction;

    public override string Key => "random_action";

    public override async Task<BaseAiAction?> Invoke(AiActionData data, CancellationToken token)
    {
        while (true)
        {
            var picked = returnActions.PickByWeight();
            var isForbiddenRepeat = previousWeightAction is { CanRepeat: false } previous
                && previous.Action?.GetType() == picked.Action?.GetType();
            previousWeightAction = picked;
            if (!isForbiddenRepeat) return picked.Action;
            await GameTime.NextFrame(token);
        }
    }

    public sealed record WeightAction : IWeighted
    {
        [JsonProperty("w"), JsonPropertyAlias("weight")] public float Weight { get; init; }

        /// <summary>Whether an action of the same class may be picked right after this one.</summary>
        [JsonProperty("cr"), JsonPropertyAlias("canRepeat")] public bool CanRepeat { get; init; } = true;

        [JsonProperty("a"), JsonPropertyAlias("action"), JsonConverter(typeof(AiActionConverter))]
        public BaseAiAction? Action { get; init; }
    }
}
