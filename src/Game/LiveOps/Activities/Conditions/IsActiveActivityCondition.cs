/*
 * Tells whether the owning activity is among the service's active ones, looked up by id rather
 * than read from its parameters. The condition must be bound first, because the check reads the
 * activity's id.
 */
using Newtonsoft.Json;

namespace Skirmish.LiveOps.Activities.Conditions;

[JsonObject(MemberSerialization.OptIn)]
public sealed class IsActiveActivityCondition : IActivityCondition
{
    public string Key => "is_active";
    public IActivity Activity { get; private set; } = null!;

    public void SetActivity(IActivity activity) => Activity = activity;
}

public sealed class IsActiveActivityConditionProcessor(IActivitiesService activitiesService)
    : IActivityConditionProcessor<IsActiveActivityCondition>
{
    public bool Check(IActivity activity, IsActiveActivityCondition condition) =>
        activitiesService.ActiveActivities.ContainsKey(activity.Id);
}
