/*
 * Narrows the inherited choice of the building to reinforce through CanAccumulateAt, and ends the
 * cycle if no building takes part.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Ai.Actions;

/// <summary>Prefers a building that is below a power limit and has a path to another owner's building.</summary>
public sealed class AccumulatePowerPassableAiAction : BaseAccumulatePowerAiAction
{
    [JsonProperty("mpta"), JsonPropertyAlias("maxPowerToAccumulate")] public int maxPowerToAccumulate;

    public override string Key => "accumulate_power_passable_action";

    public override Task<BaseAiAction?> Invoke(AiActionData data, CancellationToken token) =>
        TryAccumulate(data) ? Continue(nextAction) : EndCycle();

    /// <summary>
    /// Rejecting every building does not stop the reinforcement: the base class then falls back to
    /// the first of its strongest-first list. With a limit of 50, a building of power 50 is already
    /// rejected.
    /// </summary>
    protected override bool CanAccumulateAt(AiActionData data, IReachableObstacle building) =>
        !IsReachedMaxPower(building) && CanAttack(data, building);

    private bool IsReachedMaxPower(IReachableObstacle building) => building.GetPower().Value >= maxPowerToAccumulate;

    private static bool CanAttack(AiActionData data, IReachableObstacle building) =>
        data.Pathfinding.GetPathLengths(building).Keys.Any(other => other is Building && other.GetOwner() != data.Owner);
}
