using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Activities.Conditions;

namespace Skirmish.LiveOps.Activities;

/// <summary>
/// Starts and ends activities automatically. An activity is re-checked when the player record changes if it has an
/// <see cref="IUserConditionUpdater"/> condition, and every second if it has an <see cref="ITimeConditionUpdater"/> condition.
/// </summary>
public sealed class ActivityUpdatersFactory(IActivitiesServiceExtended activitiesService) : IDisposable
{
    private readonly CompositeDisposable disposables = [];

    /// <summary>Call after every feature has registered its activities; later ones are not driven.</summary>
    public void CreateUpdaters(IReadOnlyList<IActivity> activities)
    {
        var checkStarts = CreateUpdater(
            isActivate: true, activities.Where(item => item is not IManualActivate), item => item.ActivateConditions);
        var checkEnds = CreateUpdater(
            isActivate: false, activities.Where(item => item is not IManualDeactivate), item => item.DeactivateConditions);

        // The menu can open before the first tick, and must not show what has expired while the game was closed.
        checkEnds();
        checkStarts();
    }

    public void Dispose() => disposables.Dispose();

    /// <returns>An action that checks the timed activities at once.</returns>
    private Action CreateUpdater(bool isActivate, IEnumerable<IActivity> activities, Func<IActivity, ICondition[]?> getConditions)
    {
        var updater = new ActivityConditionsFactory(activitiesService, isActivate).AddTo(disposables);
        updater.Subscribe(Db.Instance.User, Having<IUserConditionUpdater>());
        updater.Subscribe(RealTime.Every(1), Having<ITimeConditionUpdater>());
        return () => updater.Update(Having<ITimeConditionUpdater>());

        IActivity[] Having<TMarker>() =>
            [.. activities.Where(item => Flatten(getConditions(item)).OfType<TMarker>().Any()).Distinct()];
    }

    private static IEnumerable<ICondition> Flatten(IEnumerable<ICondition>? conditions) => (conditions ?? [])
        .SelectMany(condition => condition is ComplexActivityCondition complex ? Flatten(complex.Conditions) : [condition]);
}
