using Skirmish.Data;
using Skirmish.Ui.Screens.Extensions;

namespace Skirmish.Ui.Screens.Counters;

/// <summary>Updates the counters for rewards that were granted without a screen, such as an interrupted purchase.</summary>
public sealed class UpdateCountersViewObserver : IObserver<IEnumerable<IReward>>
{
    public void OnNext(IEnumerable<IReward> rewards) => rewards.FlyToCounters(from: null);

    public void OnError(Exception error) => Host.Current.Log.Exception(error);

    public void OnCompleted()
    {
    }
}
