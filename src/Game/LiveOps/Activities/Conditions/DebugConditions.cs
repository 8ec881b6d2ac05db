/*
 * Lets a debug parameter of the activity drive two opposite conditions, one for true and one for
 * false. An activity that is null, as before binding, makes both false.
 */
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.LiveOps.Activities.Conditions;

// Both conditions read "debug_is_active", and both are false without that parameter.

public sealed class ActivityDebugActiveCondition() : BaseActivityCondition("debug_active");

public sealed class ActivityDebugDisableCondition() : BaseActivityCondition("debug_disable");

public sealed class DebugActiveConditionProcessor : IActivityConditionProcessor<ActivityDebugActiveCondition>
{
    public bool Check(IActivity? activity, ActivityDebugActiveCondition condition) =>
        activity?.GetParameter<DebugIsActiveParameter>() is { Value: true };
}

public sealed class ActivityDebugDisableConditionProcessor : IActivityConditionProcessor<ActivityDebugDisableCondition>
{
    /// <summary>
    /// Matches false explicitly, because negating the other check would make a missing parameter
    /// count as disabled.
    /// </summary>
    public bool Check(IActivity? activity, ActivityDebugDisableCondition condition) =>
        activity?.GetParameter<DebugIsActiveParameter>() is { Value: false };
}
