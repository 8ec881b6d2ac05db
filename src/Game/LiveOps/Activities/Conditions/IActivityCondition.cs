using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Activities.Conditions;

/// <summary>
/// A condition about the activity that owns it, bound when the activity is registered. Binding does not reach into "and" or
/// "or"; use "or_activity".
/// </summary>
public interface IActivityCondition : ICondition
{
    IActivity Activity { get; }
    void SetActivity(IActivity activity);
}

public interface IActivityConditionProcessor<T> : IConditionProcessor<T> where T : IActivityCondition
{
    bool IConditionProcessor<T>.Check(T condition) => condition is null
        ? throw new ArgumentException("Condition is not an activity condition")
        : Check(condition.Activity, condition);

    bool Check(IActivity activity, T condition);
}
