/*
 * Counting runs from the call of Count until its result is disposed. LevelBehaviour creates a new
 * instance for each battle, which resets the numbers.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Input;
using Skirmish.Data.Events;

namespace Skirmish.Battle.Map.Flow;

/// <summary>Counts the player's swipes and ability uses for analytics.</summary>
internal sealed class InputCounters
{
    private LevelAnalyticsData data;

    public LevelAnalyticsData Data => data;

    public IDisposable Count(IObservable<FinishConnectBuildingsData> swipes) => new CompositeDisposable(
        swipes.Subscribe(swipe => CountSwipe(swipe.CountAttack)),
        Host.Current.Broker.Receive<UseAbilityData>().Subscribe(_ => data.UseAbilityCount++));

    /// <summary>
    /// With 0 squads a swipe is failed, with 1 correct, and with 3 both correct and multiple.
    /// </summary>
    private void CountSwipe(int squads)
    {
        data.SwipesCount++;
        if (squads == 0) data.FailedSwipesCount++;
        else data.CorrectSwipesCount++;
        if (squads > 1) data.MultipleSwipesCount++;
    }
}
