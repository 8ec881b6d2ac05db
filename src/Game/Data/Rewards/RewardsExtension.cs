namespace Skirmish.Data.Rewards;

public static class RewardsExtension
{
    /// <summary>
    /// Lazily yields scaled copies of the mutable rewards, rounded up, and the other rewards unchanged. A scaled amount below 1
    /// leaves the amount as it was.
    /// </summary>
    public static IEnumerable<IReward> Multiply(this IEnumerable<IReward> rewards, float multiplier) =>
        rewards.Select(reward => reward is IMutableReward mutable ? Scale(mutable, multiplier) : reward);

    private static IMutableReward Scale(IMutableReward reward, float multiplier)
    {
        var copy = (IMutableReward)reward.Copy();

        // Single precision matters: in double precision, 100 * 1.1f rounds up to 111.
        var amount = (int)MathF.Ceiling(multiplier * copy.Amount);
        if (amount >= 1) copy.ChangeAmount(amount);
        return copy;
    }
}
