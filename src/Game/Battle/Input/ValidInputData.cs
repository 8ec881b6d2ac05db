using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Input;

/// <summary>The only swipe that a tutorial step accepts.</summary>
public sealed record ValidInputData(IReadOnlyList<IReachableObstacle> From, IReachableObstacle To)
{
    /// <summary>True if the swipe selects all of <see cref="From"/> in any order and ends on <see cref="To"/>.</summary>
    public bool Allows(IReadOnlyList<IReachableObstacle> swipe) =>
        swipe.Count == From.Count + 1 && swipe[^1] == To && swipe.SkipLast(1).All(From.Contains);
}
