namespace Skirmish.LiveOps.Activities.Conditions;

public sealed class IsActiveActivityCondition() : BaseActivityCondition("is_active");

public sealed class IsActiveActivityConditionProcessor(IActivitiesService activitiesService)
    : IActivityConditionProcessor<IsActiveActivityCondition>
{
    public bool Check(IActivity activity, IsActiveActivityCondition condition) =>
        activitiesService.ActiveActivities.ContainsKey(activity.Id);
}
