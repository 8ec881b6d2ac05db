using Skirmish.Framework.Collections;

namespace Skirmish.Data.Rewards;

public static class MergeExtensions
{
    /// <summary>Merges the client rewards by class and id, and drops all other rewards.</summary>
    public static IEnumerable<IClientReward> MergeRewards(this IEnumerable<IReward> rewards) =>
        MergeRewards<IClientReward>(rewards.OfType<IClientReward>());

    /// <summary>
    /// Lazily yields one reward per class and id, in order of first appearance. A unit and an avatar can have the same id.
    /// </summary>
    public static IEnumerable<T> MergeRewards<T>(this IEnumerable<T> rewards) where T : IClientReward, IMergable<T> =>
        rewards.GroupBy(reward => (reward.GetType(), reward.Id)).Select(MergeInSingleType);

    public static T MergeInSingleType<T>(this IEnumerable<T> rewards) where T : IMergable<T>
    {
        using var enumerator = rewards.GetEnumerator();
        if (!enumerator.MoveNext()) throw new InvalidOperationException("Empty enumerable");

        var merged = enumerator.Current ?? throw new NullReferenceException("Null value");
        while (enumerator.MoveNext()) merged = merged.Merge(enumerator.Current);
        return merged;
    }
}
