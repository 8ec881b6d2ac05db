using Skirmish.Data;
using Skirmish.Data.Rewards;

namespace Skirmish.Ui.Screens.Counters;

/// <summary>Updates the counters for rewards that were granted without a screen, such as an interrupted purchase.</summary>
public sealed class UpdateCountersViewObserver : IObserver<IEnumerable<IReward>>
{
    public void OnNext(IEnumerable<IReward> rewards)
    {
        Db.Instance.SyncUser();
        foreach (var reward in rewards.OfType<IClientReward>()) Host.Current.Broker.Publish(new ApplyRewardData(reward));
    }

    public void OnError(Exception error) => Host.Current.Log.Exception(error);

    public void OnCompleted()
    {
    }
}
