/*
 * Rates candidate buildings against each other so that the AI can weigh its choices. The base
 * class reads power, path length and type weight into parallel arrays, scales the first two over
 * the list, combines them per index and logs the inputs with the result. A subclass supplies only
 * the log heading and the direction in which power counts. Because scaling depends on the list,
 * scores from different lists are not comparable.
 */
using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Ai.Actions;

public interface IScoreCalculator
{
    /// <summary>Returns one score per candidate, in candidate order.</summary>
    IEnumerable<float> CalculateScore();
}

/// <summary><c>PathLength</c> is in hexes, both ends included.</summary>
public sealed record ScoreCandidate(IReachableObstacle Building, int PathLength);

/// <summary>
/// Adds a power term and a nearness term, both from 0 to 1, and multiplies by the weight of the building's type.
/// </summary>
public abstract class ScoreCalculator(
    IReadOnlyList<ScoreCandidate> candidates, IReadOnlyList<WeightedBuildingType> types, AiHandlerDebugger debugger)
    : IScoreCalculator
{
    protected abstract string LogHeader { get; }

    public IEnumerable<float> CalculateScore()
    {
        float[] powers = [.. candidates.Select(candidate => candidate.Building.GetPower().Value)];
        float[] paths = [.. candidates.Select(candidate => candidate.PathLength)];
        float[] weights = [.. candidates.Select(candidate => TypeWeight(candidate.Building))];
        // With powers 10 and 30, paths 3 and 5 and weights 1 and 2, both scaled arrays are 0 and
        // 1. Attackers then score (0 + 1) * 1 = 1 and (1 + 0) * 2 = 2, targets (1 + 1) * 1 = 2 and
        // (0 + 0) * 2 = 0.
        float[] scores =
            [.. Normalize(powers).Zip(Normalize(paths), weights).Select(x => (RatePower(x.First) + (1 - x.Second)) * x.Third)];
        debugger.LogScoreParametersLog(LogHeader, scores, [("power", powers), ("min path", paths), ("type coefficient", weights)],
            [.. candidates.Select(candidate => candidate.Building.CurrentTile!.HexPosition)]);
        return scores;
    }

    protected abstract float RatePower(float normalizedPower);

    private float TypeWeight(IReachableObstacle building)
    {
        building.WarnIfUntagged();
        // The first matching entry wins, so the order of the list matters. A building that matches
        // no entry gets 0, which makes its whole score 0.
        return types.FirstOrDefault(building.IsOfType)?.Weight ?? 0;
    }

    private static IEnumerable<float> Normalize(float[] values)
    {
        // Needs at least one value, since Min and Max throw on an empty array. Equal values all
        // become 0, which avoids dividing 0 by 0 and getting NaN.
        var (min, max) = (values.Min(), values.Max());
        return values.Select(value => min == max ? 0 : (value - min) / (max - min));
    }
}

/// <summary>Prefers weak, near targets.</summary>
public sealed class AttackTargetScoreCalculator(
    IReadOnlyList<ScoreCandidate> targets, IReadOnlyList<WeightedBuildingType> types, AiHandlerDebugger debugger)
    : ScoreCalculator(targets, types, debugger)
{
    protected override string LogHeader => "[AI Action] Attack target calculation: ";

    protected override float RatePower(float normalizedPower) => 1 - normalizedPower;
}

/// <summary>Prefers strong, near attackers.</summary>
public sealed class AttackerScoreCalculator(
    IReadOnlyList<ScoreCandidate> attackers, IReadOnlyList<WeightedBuildingType> types, AiHandlerDebugger debugger)
    : ScoreCalculator(attackers, types, debugger)
{
    protected override string LogHeader => "[AI Action] Attacker's calculation: ";

    protected override float RatePower(float normalizedPower) => normalizedPower;
}
