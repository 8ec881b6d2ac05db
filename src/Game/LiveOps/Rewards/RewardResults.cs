using Skirmish.Data;

namespace Skirmish.LiveOps.Rewards;

public interface IRewardResult
{
    /// <summary>The reward that was requested.</summary>
    IReward Reward { get; }

    string Placement { get; }
}

public class RewardResultSuccess(IReward reward, string placement, params IReward[] receivedRewards) : IRewardResult
{
    /// <summary>What was actually granted; differs from <see cref="Reward"/> if the processor converted it.</summary>
    public IEnumerable<IReward> ReceivedRewards { get; } = receivedRewards;

    public IReward Reward { get; } = reward;
    public string Placement { get; } = placement;
}

public sealed record RewardResultFail(IReward Reward, string Placement, string Message, int Reason) : IRewardResult
{
    /// <summary>The reward can be granted at another time, so a payment for it must not be lost.</summary>
    public bool IsTemporary { get; init; }
}
