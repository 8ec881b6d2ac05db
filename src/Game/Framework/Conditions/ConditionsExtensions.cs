namespace Skirmish.Framework.Conditions;

public static class ConditionsExtensions
{
    /// Whether none fails; asks up to the first that does.
    public static bool CheckAll(this IConditionsService service, ICondition[]? conditions) =>
        service.Check(conditions).All(holds => holds);

    /// Whether one holds; asks up to the first that does.
    public static bool CheckAny(this IConditionsService service, ICondition[]? conditions) =>
        service.Check(conditions).Any(holds => holds);

    public static bool CanTrigger(this IConditionsService service, ICondition condition) => service.Check(condition);
    public static bool CanTriggerAll(this IConditionsService service, ICondition[]? conditions) => service.CheckAll(conditions);

    /// Tells the answer to whoever wants to know; without anyone, nothing is checked.
    public static void Trigger(this IConditionsService service, ICondition condition, Action<ICondition, bool>? triggered) =>
        triggered?.Invoke(condition, service.Check(condition));
}
