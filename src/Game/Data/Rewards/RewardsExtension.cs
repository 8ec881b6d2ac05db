namespace Skirmish.Data.Rewards;

public static class RewardsExtension
{
    /// <summary>Lazily yields scaled copies of the mutable rewards, and the other rewards unchanged.</summary>
    public static IEnumerable<IReward> Multiply(this IEnumerable<IReward> rewards, float multiplier) =>
        rewards.Select(reward => reward is IMutableReward mutable ? ((IMutableReward)mutable.Copy()).Scale(multiplier) : reward);

    /// <summary>Scales the amount in place, rounding up. A result below 1 leaves the amount as it was.</summary>
    public static IMutableReward Scale(this IMutableReward reward, float multiplier)
    {
        // Single precision matters: in double precision, 100 * 1.1f rounds up to 111.
        var amount = (int)MathF.Ceiling(multiplier * reward.Amount);
        if (amount >= 1) reward.ChangeAmount(amount);
        return reward;
    }
}
