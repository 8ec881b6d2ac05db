using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Activities.Conditions;

public sealed class OrActivityCondition() : ComplexActivityCondition("or_activity");

public sealed class OrActivityConditionProcessor(IConditionsService conditionsService)
    : IActivityConditionProcessor<OrActivityCondition>
{
    // An unreadable condition is null and never holds.
    public bool Check(IActivity activity, OrActivityCondition condition) =>
        conditionsService.CheckAny([.. condition.Conditions.OfType<ICondition>()]);
}
