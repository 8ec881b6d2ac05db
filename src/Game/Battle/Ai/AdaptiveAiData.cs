/*
 * Mutable state of AdaptiveAiService: the current difficulty and the two streak counters, where a
 * result that extends one resets the other.
 */
using Skirmish.Data.Levels;

namespace Skirmish.Battle.Ai;

public sealed class AdaptiveAiData(AiComplexityType complexityType)
{
    public AiComplexityType AiComplexityType { get; set; } = complexityType;
    public int CurrentWinsInRowCount { get; set; }
    public int CurrentLosesInRowCount { get; set; }
}
