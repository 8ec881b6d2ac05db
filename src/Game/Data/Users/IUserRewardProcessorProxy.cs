using Skirmish.Data.Rewards;

namespace Skirmish.Data.Users;

/// <summary>The reward processors' access to the player's record.</summary>
public interface IUserRewardProcessorProxy
{
    bool CanReceive(IClientReward reward);
    void Receive(IClientReward reward, string placement);
}
