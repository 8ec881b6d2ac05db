/*
 * Lets an activity's own parameter switch it on or off. A missing IsEnabledParameter counts as
 * disabled, just like one set to false.
 */
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.LiveOps.Activities.Conditions;

public sealed class ActivityIsEnabledCondition() : BaseActivityCondition("is_enabled");

public sealed class ActivityIsEnabledConditionProcessor : IActivityConditionProcessor<ActivityIsEnabledCondition>
{
    public bool Check(IActivity activity, ActivityIsEnabledCondition condition) =>
        activity.GetParameter<IsEnabledParameter>() is { Value: true };
}
