namespace Skirmish.Framework.Conditions;

public static class ConditionsFallbackExtensions
{
    public static bool CanTrigger(this IConditionsService service, ICondition condition) => service.Check(condition);
    public static bool CanTriggerAll(this IConditionsService service, ICondition[]? conditions) => service.CheckAll(conditions);

    /// <summary>Passes the result to the callback. If the callback is null, the condition is not evaluated.</summary>
    public static void Trigger(this IConditionsService service, ICondition condition, Action<ICondition, bool>? triggered) =>
        triggered?.Invoke(condition, service.Check(condition));
}
