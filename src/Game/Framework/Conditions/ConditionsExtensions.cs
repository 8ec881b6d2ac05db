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
}
