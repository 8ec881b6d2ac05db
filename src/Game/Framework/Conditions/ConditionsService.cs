/*
 * Looks up the processor for a condition's exact runtime type and lets it evaluate the condition;
 * a type without a processor throws.
 */
using Skirmish.Framework.Collections;
using Skirmish.Framework.Logging;

namespace Skirmish.Framework.Conditions;

public sealed class ConditionsService : IConditionsService
{
    private readonly ProcessorsRegistry<IConditionProcessor> processorsRegistry = new();

    public bool Check(ICondition condition)
    {
        if (condition == null) throw new ArgumentNullException("condition is null");
        return processorsRegistry.Get(condition.GetType()).Check(condition);
    }

    public IEnumerable<bool> Check(ICondition[]? conditions)
    {
        // The query is deferred: a processor runs only when its result is read, so callers can
        // stop early, and a second enumeration evaluates again.
        if (conditions is { Length: > 0 }) return conditions.Select(Check);
        DevLog.LogWarning(IConditionsService.TAG, IConditionsService.NO_CONDITIONS);
        return [];
    }

    public void Register<T>(T processor) where T : IConditionProcessor =>
        processorsRegistry.Register(processor.Type, processor);

    public void Unregister<T>(T processor) where T : IConditionProcessor => processorsRegistry.Unregister(processor.Type);
}
