/*
 * Finds the sender and the target by their hexes, polls the sender's power once per frame, and
 * attacks over the current paths. Whatever the outcome, it returns null, so the cycle ends here.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Battle.Ai.Actions;

/// <summary>A scripted attack: waits until one building has enough power, sends one squad, then pauses.</summary>
public sealed class IndividualAiAction : BaseAiAction
{
    [JsonProperty("p")] public Parameters? parameters;

    public override string Key => "individual_action";

    public override async Task<BaseAiAction?> Invoke(AiActionData data, CancellationToken token)
    {
        if (parameters == null || !data.OwnersObserver.Owners.ContainsKey(data.Owner)) return null;
        var sender = data.Map.ReachableObstacles.GetValueOrDefault(parameters.From.Hex);
        var target = data.Map.ReachableObstacles.GetValueOrDefault(parameters.To.Hex);
        if (sender == null || target is not { IsReachable: true }) return null;

        // Losing the building also ends this wait; otherwise it could go on for power that the
        // owner no longer controls.
        while (sender.GetOwner() == data.Owner && sender.GetPower().Value < parameters.MinUnitsCount)
            await GameTime.NextFrame(token);

        // Owner and target are checked again because both may have changed during the wait.
        // Without a squad sent, there is no pause.
        if (sender.GetOwner() == data.Owner && target.IsReachable && sender.TryAttack(target, data.Pathfinding))
            await Pause(parameters.MinPause, parameters.MaxPause, token);
        return null;
    }

    public sealed record Parameters(
        [property: JsonProperty("f"), RequiredContent] BuildingReference From,
        [property: JsonProperty("t"), RequiredContent] BuildingReference To,
        [property: JsonProperty("muc")] uint MinUnitsCount,
        [property: JsonProperty("minp")] float MinPause,
        [property: JsonProperty("maxp")] float MaxPause);
}
