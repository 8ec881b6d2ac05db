/*
 * Decides whether a CommonActivity may start or end, and marks it as started or ended. All four
 * operations take their conditions from GetActivityConditions, so a derived class can change them
 * in one place. Activate and Deactivate check again themselves and throw if the conditions fail,
 * before any parameter is set.
 */
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Activities;

public class CommonActivityProcessor(IDatetimeService datetimeService, IConditionsService conditionsService)
    : IActivityProcessor<CommonActivity>
{
    /// <summary>Override to serve a type derived from <see cref="CommonActivity"/>.</summary>
    public virtual Type Type => typeof(CommonActivity);

    public virtual bool CanActivate(CommonActivity activity) =>
        conditionsService.CheckAll(GetActivityConditions(activity, isActivate: true));

    public virtual bool CanDeactivate(CommonActivity activity) =>
        conditionsService.CheckAll(GetActivityConditions(activity, isActivate: false));

    public virtual void Activate(CommonActivity activity)
    {
        var conditions = GetActivityConditions(activity, isActivate: true);
        // Without conditions this sets nothing; CustomActivitiesService sets the active flag and
        // the start time itself after this call.
        if (conditions.Length == 0) return;
        if (!conditionsService.CheckAll(conditions)) throw new InvalidOperationException("Can't trigger all conditions");
        activity.SetParameter(new ActiveParameter(true));
        // When called through CustomActivitiesService, this value is provisional: the service then
        // sets a start time that follows the activity's start time parameter.
        activity.SetParameter(new StartTimeParameter(datetimeService.Now.ToTimestamp()));
    }

    public virtual void Deactivate(CommonActivity activity)
    {
        var conditions = GetActivityConditions(activity, isActivate: false);
        if (conditions.Length == 0) return;
        if (!conditionsService.CheckAll(conditions)) throw new InvalidOperationException("can't trigger all conditions");
        activity.SetParameter(new ActiveParameter(false));
    }

    protected virtual ICondition[] GetActivityConditions(CommonActivity activity, bool isActivate) =>
        isActivate ? activity.ActivateConditions : activity.DeactivateConditions;
}
