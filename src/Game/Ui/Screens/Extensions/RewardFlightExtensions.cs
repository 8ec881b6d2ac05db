using Skirmish.Data;
using Skirmish.Data.Rewards;

namespace Skirmish.Ui.Screens.Extensions;

public static class RewardFlightExtensions
{
    /// <summary>Updates the counters for rewards that were just granted. With a control, icons fly from it.</summary>
    public static void FlyToCounters(this IEnumerable<IReward> rewards, RectTransform? from)
    {
        Db.Instance.SyncUser();
        foreach (var reward in rewards.OfType<IClientReward>()) Host.Current.Broker.Publish(new ApplyRewardData(reward, from));
    }
}
