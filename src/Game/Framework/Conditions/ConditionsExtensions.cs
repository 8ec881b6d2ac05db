namespace Skirmish.Framework.Conditions;

public static class ConditionsExtensions
{
    /// <summary>Stops at the first false condition. Returns true for an empty list.</summary>
    public static bool CheckAll(this IConditionsService service, ICondition[]? conditions) =>
        service.Check(conditions).All(isMet => isMet);

    /// <summary>Stops at the first true condition. Returns false for an empty list.</summary>
    public static bool CheckAny(this IConditionsService service, ICondition[]? conditions) =>
        service.Check(conditions).Any(isMet => isMet);

    /// <summary><see cref="CheckAll"/> for lists read from JSON: an unreadable condition is null and never holds.</summary>
    public static bool CheckAllReadable(this IConditionsService service, ICondition[] conditions) =>
        conditions.All(condition => condition != null) && service.CheckAll(conditions);

    /// <summary><see cref="CheckAny"/> for lists read from JSON: an unreadable condition is null and never holds.</summary>
    public static bool CheckAnyReadable(this IConditionsService service, IEnumerable<ICondition> conditions) =>
        service.CheckAny([.. conditions.OfType<ICondition>()]);

    public static bool CanTrigger(this IConditionsService service, ICondition condition) => service.Check(condition);
    public static bool CanTriggerAll(this IConditionsService service, ICondition[]? conditions) => service.CheckAll(conditions);

    /// <summary>Passes the result to the callback. If the callback is null, the condition is not evaluated.</summary>
    public static void Trigger(this IConditionsService service, ICondition condition, Action<ICondition, bool>? triggered) =>
        triggered?.Invoke(condition, service.Check(condition));
}
