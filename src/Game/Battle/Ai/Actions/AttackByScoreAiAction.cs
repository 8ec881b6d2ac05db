/*
 * Collects the paths from own buildings to reachable targets of other owners and groups them by
 * target. The targets are ranked first, then the buildings with a path to the winner, and a drawn
 * number of these attack. Nothing is awaited in between, so the owners and paths that the choice
 * rests on are still current when the squads are sent.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Ai.Actions;

/// <summary>Attacks the target with the best score from the buildings with the best scores, within one frame.</summary>
public sealed class AttackByScoreAiAction : BaseNextAiAction
{
    [JsonProperty("twt"), JsonPropertyAlias("targetWeightedTypes")]
    public IReadOnlyList<WeightedBuildingType> targetWeightedTypes = [];
    [JsonProperty("awt"), JsonPropertyAlias("attackerWeightedTypes")]
    public IReadOnlyList<WeightedBuildingType> attackerWeightedTypes = [];
    [JsonProperty("a"), JsonPropertyAlias("attacks")] public IReadOnlyList<WeightedMultipleAttack> attacks = [];

    public override string Key => "attack_by_score_action";

    public override Task<BaseAiAction?> Invoke(AiActionData data, CancellationToken token)
    {
        var routes = data.GetOwnBuildings()
            .SelectMany(data.Pathfinding.GetPathLengths, (from, path) => new Route(from, path.Key, path.Value))
            .Where(route => route.To.IsReachable && route.To.GetOwner() != data.Owner)
            .ToLookup(route => route.To);
        if (FindAttackTarget(routes, data.AiHandlerDebugger) is not { } target) return EndCycle();

        var attackers = FindAttackers(routes[target], data.AiHandlerDebugger);
        foreach (var attacker in attackers) attacker.TryAttack(target, data.Pathfinding);
        // Counts the chosen attackers, not the squads sent, so the next action follows even if
        // each TryAttack returns false.
        return attackers.Count == 0 ? EndCycle() : Continue(nextAction);
    }

    private IReachableObstacle? FindAttackTarget(ILookup<IReachableObstacle, Route> routes, AiHandlerDebugger debugger)
    {
        if (routes.Count == 0) return null;
        // Several buildings may reach the same target; it is scored by the shortest path. Lengths
        // of 4 and 7 give 4.
        ScoreCandidate[] targets = [.. routes.Select(to => new ScoreCandidate(to.Key, to.Min(route => route.Length)))];
        return Rank(targets, new AttackTargetScoreCalculator(targets, targetWeightedTypes, debugger)).First();
    }

    private List<IReachableObstacle> FindAttackers(IEnumerable<Route> routes, AiHandlerDebugger debugger)
    {
        ScoreCandidate[] candidates = [.. routes.Select(route => new ScoreCandidate(route.From, route.Length))];
        // Buildings without power are removed only after the scoring, so the calculator still
        // receives them among its candidates.
        var ranked = Rank(candidates, new AttackerScoreCalculator(candidates, attackerWeightedTypes, debugger))
            .Where(building => building.GetPower().Value > 0).ToList();
        // The count is capped at the list's size, which keeps the range valid: a draw of 3 with 2
        // ranked buildings takes 2, and an empty list gives 0.
        return ranked[..attacks.GetCountBuildings(ranked)];
    }

    // The sort is stable: of equal scores, the first candidate wins.
    private static IEnumerable<IReachableObstacle> Rank(ScoreCandidate[] candidates, IScoreCalculator calculator) =>
        candidates.Zip(calculator.CalculateScore()).OrderByDescending(pair => pair.Second).Select(pair => pair.First.Building);

    private sealed record Route(IReachableObstacle From, IReachableObstacle To, int Length);
}
