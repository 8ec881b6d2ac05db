namespace Skirmish.Framework.Conditions;

public static class ConditionsExtensions
{
    /// <summary>Stops at the first false condition. Returns true for an empty list.</summary>
    public static bool CheckAll(this IConditionsService service, ICondition[]? conditions) =>
        service.Check(conditions).All(isMet => isMet);

    /// <summary>Stops at the first true condition. Returns false for an empty list.</summary>
    public static bool CheckAny(this IConditionsService service, ICondition[]? conditions) =>
        service.Check(conditions).Any(isMet => isMet);

    public static bool CanTrigger(this IConditionsService service, ICondition condition) => service.Check(condition);
    public static bool CanTriggerAll(this IConditionsService service, ICondition[]? conditions) => service.CheckAll(conditions);

    /// <summary>Passes the result to the callback. If the callback is null, the condition is not evaluated.</summary>
    public static void Trigger(this IConditionsService service, ICondition condition, Action<ICondition, bool>? triggered) =>
        triggered?.Invoke(condition, service.Check(condition));
}
