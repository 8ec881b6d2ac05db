/*
 * Hands the nested conditions back to the service; one null entry makes the result false before
 * any is evaluated.
 */
namespace Skirmish.Framework.Conditions;

public sealed class AndConditionProcessor(IConditionsService conditionsService) : IConditionProcessor<AndCondition>
{
    public bool Check(AndCondition condition) => conditionsService.CheckAllReadable(condition.Conditions);
}
