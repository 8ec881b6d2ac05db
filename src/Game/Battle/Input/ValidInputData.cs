using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Input;

/// The one swipe that a lesson waits for.
public sealed record ValidInputData(IReadOnlyList<IReachableObstacle> From, IReachableObstacle To)
{
    /// From all of these in any order, and to nothing else.
    public bool Allows(IReadOnlyList<IReachableObstacle> swipe) =>
        swipe.Count == From.Count + 1 && swipe[^1] == To && swipe.SkipLast(1).All(From.Contains);
}
