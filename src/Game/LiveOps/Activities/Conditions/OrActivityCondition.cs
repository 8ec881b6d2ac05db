/*
 * Combines nested conditions so that one is enough. The base class binds them to the activity; the
 * processor leaves the decision to CheckAnyReadable.
 */
using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Activities.Conditions;

public sealed class OrActivityCondition() : ComplexActivityCondition("or_activity");

public sealed class OrActivityConditionProcessor(IConditionsService conditionsService)
    : IActivityConditionProcessor<OrActivityCondition>
{
    public bool Check(IActivity activity, OrActivityCondition condition) =>
        conditionsService.CheckAnyReadable(condition.Conditions);
}
