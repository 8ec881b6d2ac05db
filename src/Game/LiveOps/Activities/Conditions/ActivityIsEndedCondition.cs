using Skirmish.Framework.Datetime;

namespace Skirmish.LiveOps.Activities.Conditions;

/// <summary>True once the duration has passed since the last start.</summary>
public sealed class ActivityIsEndedCondition() : BaseActivityCondition("is_ended"), ITimeConditionUpdater;

public sealed class ActivityIsEndedConditionProcessor(IDatetimeService datetimeService)
    : IActivityConditionProcessor<ActivityIsEndedCondition>
{
    public bool Check(IActivity activity, ActivityIsEndedCondition condition) => activity.HasEnded(datetimeService.Now);
}
