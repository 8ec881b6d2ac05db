/*
 * Tells whether the activity with a given id is among the service's active ones at the moment of
 * the check.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Activities;

namespace Skirmish.LiveOps.Conditions;

public sealed class IsActivityActiveCondition(string? activityId) : ICondition
{
    public string Key => "is_activity_active";
    /// <summary>
    /// A null id becomes empty, because a dictionary lookup with a null key throws.
    /// </summary>
    [JsonProperty("activityId")] public string ActivityId { get; } = activityId ?? "";
}

public sealed class IsActivityActiveConditionProcessor(IActivitiesService activitiesService)
    : IConditionProcessor<IsActivityActiveCondition>
{
    public bool Check(IsActivityActiveCondition condition) =>
        activitiesService.ActiveActivities.ContainsKey(condition.ActivityId);
}
