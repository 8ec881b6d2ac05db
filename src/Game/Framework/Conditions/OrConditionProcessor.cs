/*
 * Hands the nested conditions back to the service, which drops null entries and stops at the first
 * true one.
 */
namespace Skirmish.Framework.Conditions;

public sealed class OrConditionProcessor(IConditionsService conditionsService) : IConditionProcessor<OrCondition>
{
    public bool Check(OrCondition condition) => conditionsService.CheckAnyReadable(condition.Conditions);
}
